/*
 * Draws small neighbourhoods, runs the framing code on them and compares the resulting frames.
 * Further tests follow what framing sets off: vines that convert or break, sand that falls, tracks
 * that change shape and walls that join. Most of them work around the cell at (kX, kY), and have
 * to set types, variants and visibility before framing, because the frame is worked out from
 * these.
 */
#include "game/world/framing/TileFrame.h"
#include "content/ids/AllWalls.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"

#include "framework/services/NetMode.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/editing/FallingBlocks.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/Walls.h"
#include "game/world/framing/Framing.h"
#include "game/world/framing/SectionFraming.h"
#include "game/world/tracks/MinecartTracks.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

constexpr int kX = 40;
constexpr int kY = 40;

/// Draws three rows around (kX, kY). Digits are sloped conveyor belts, and '/' and '\\' are stairs.
void Draw(std::string_view picture) {
    // The map gives just the type. Letters that share one, such as 'c' and '1', are told apart
    // below by slope or half block.
    static const std::map<char, int> kTypes = {{'#', TileID::Stone},
                                               {'d', TileID::Dirt},
                                               {'g', TileID::Grass},
                                               {'w', TileID::WoodBlock},
                                               {'G', TileID::Glass},
                                               {'c', TileID::ConveyorBeltLeft},
                                               {'1', TileID::ConveyorBeltLeft},
                                               {'*', TileID::AmethystGemspark},
                                               {'=', TileID::Platforms},
                                               {'\\', TileID::Platforms},
                                               {'/', TileID::Platforms},
                                               {'_', TileID::Stone},
                                               {'s', TileID::Sand},
                                               {'h', TileID::HardenedSand}};
    for (int y = 0; y < 3; ++y) {
        for (int x = 0; x < 3; ++x) {
            // A row is three letters and a separator, hence the stride of 4. The centre letter, at
            // index 5, lands on (kX, kY).
            const char letter = picture[y * 4 + x];
            const Tile tile = Main::tile(kX - 1 + x, kY - 1 + y);
            // Clearing first keeps walls, paint and flags of the previous picture out of this one.
            tile.ClearEverything();
            if (letter == '.') {
                continue;
            }
            tile.ResetToType(kTypes.at(letter));
            // No expected frame has -1 as its X, so a cell that was left unframed cannot pass by
            // chance.
            tile.SetFrameXY(-1, 0);
            tile.halfBrick(letter == '_');
            // Slope 1 serves both the '1' belt and the '\' stair, and slope 2 the '/' stair.
            tile.slope(letter == '1' || letter == '\\' ? 1 : letter == '/' ? 2 : 0);
        }
    }
}

Point FrameAt(int x, int y) {
    return {Main::tile(x, y).frameX(), Main::tile(x, y).frameY()};
}

TEST(TileFrame, NeighbourhoodsGiveTheirFrames) {
    struct Case {
        std::string_view picture;
        Point frame;
        // Picks one of several equivalent pictures. A lone stone has X 162 at variant 0 and 198 at
        // variant 2, so a step is 18.
        int variant = 0;
    };
    // Only the centre cell is checked. Stone between glass joins on both sides, while between
    // belts it gets {162, 54}, the frame of a block that stands alone.
    const Case cases[] = {
        {"...|.#.|...", {198, 54}, 2},
        {"###|###|###", {36, 18}, 1},
        {".#.|###|###", {108, 18}},
        {"...|.##|.#.", {36, 54}, 1},
        {"...|G#G|...", {108, 72}},
        {"...|c#c|...", {162, 54}},
        // Stone blends into dirt, and dirt joins the stone that does.
        {".d.|.#.|...", {108, 144}},
        {".d.|d#d|.d.", {126, 198}, 1},
        {"###|###|##d", {0, 90}},
        {".d.|d#.|...", {162, 54}},
        {"...|.d.|.#.", {108, 0}},
        {"...|.d.|d#.", {162, 54}},
        {"...|.s.|.h.", {108, 0}},
        // A half block is joined only from below.
        {"...|_w.|...", {162, 54}},
        {"._.|.w.|...", {108, 54}},
        {"...|.#.|._.", {162, 54}},
        {"...|ggg|ddd", {18, 0}},
        {"...|.gg|.g.", {90, 270}},
        {".g.|ggg|.g.", {198, 234}, 1},
        {"dg.|ggg|.gd", {108, 324}},
        {".gd|ggd|ddd", {54, 108}},
        {"...|.g.|.d.", {108, 90}},
        {"...|.1.|...", {378, 36}},
        {"...|c1.|cc.", {342, 0}},
        {"*..|.*.|...", {162, 54}},
        {"**.|***|.*.", {234, 72}},
        {"...|===|...", {0, 0}},
        {"...|#=.|...", {108, 0}},
        {"...|#==|...", {54, 0}},
        {"...|/=\\|...", {252, 0}},
        {"...|.\\.|..#", {396, 0}},
        {"...|=/.|...", {450, 0}},
    };
    SmallWorld world(100, 100);
    for (const Case& each : cases) {
        Draw(each.picture);
        // Set after Draw, which clears the cell, and before TileFrame, which chooses the picture
        // by it.
        Main::tile(kX, kY).frameNumber(each.variant);
        WorldGen::TileFrame(kX, kY);
        EXPECT_EQ(FrameAt(kX, kY).X, each.frame.X) << each.picture;
        EXPECT_EQ(FrameAt(kX, kY).Y, each.frame.Y) << each.picture;
    }
}

TEST(TileFrame, APictureRunsOnOnlyWhereItHasNeitherEdgeNorBlend) {
    using namespace Framing;
    // A side may be in neither mask. In "###|##d|###" the right side blends into dirt, so it
    // neither runs on nor lies open. Dirt at a corner, as in "##d|###|###", affects none of the
    // four sides.
    struct Case {
        std::string_view picture;
        int seamless;
        int open;
    };
    const Case cases[] = {{"###|###|###", kAbove | kLeftOf | kRightOf | kBelow, 0},
                          {"##d|###|###", kAbove | kLeftOf | kRightOf | kBelow, 0},
                          {"...|###|###", kLeftOf | kRightOf | kBelow, kAbove},
                          {"...|.#.|...", 0, kAbove | kLeftOf | kRightOf | kBelow},
                          {"###|##d|###", kAbove | kLeftOf | kBelow, 0},
                          {"###|d#.|#..", kAbove, kLeftOf | kRightOf | kBelow}};
    const SmallWorld world(100, 100);
    for (const auto& [picture, seamless, open] : cases) {
        Draw(picture);
        // Draw leaves a placeholder frame, so the centre is framed before its sides are asked for.
        WorldGen::TileFrame(kX, kY);
        EXPECT_EQ(SeamlessSides(Main::tile(kX, kY)), seamless) << picture;
        EXPECT_EQ(OpenSides(Main::tile(kX, kY)), open) << picture;
    }
}

TEST(TileFrame, InvisibleBlocksPartFromVisibleOnesAndAreRefreshed) {
    SmallWorld world(100, 100);
    Draw("...|.##|...");
    Main::tile(kX + 1, kY).invisibleBlock(true);
    int invisible = 0;
    int framed = 0;
    // The strip starts at the invisible block, one column to the right of the centre. The centre
    // must therefore be reframed as its neighbour.
    WorldGen::RefreshStrip(kX + 1, kY, kX + 30, kY + 30, invisible, framed);
    EXPECT_EQ(invisible, 1);
    // One invisible block refreshes the 3 by 3 cells around it.
    EXPECT_EQ(framed, 9);
    // This is the frame of a lone block: the stone no longer joins the invisible one beside it.
    EXPECT_EQ(FrameAt(kX, kY), Point(162, 54));
}

TEST(TileFrame, WallsJoinWallsAndGlass) {
    SmallWorld world(100, 100);
    // The glass on the right has no wall behind it, yet the wall must join it as it joins the wall
    // above.
    Draw("...|..G|...");
    Main::tile(kX, kY).wall(WallID::Wood);
    Main::tile(kX, kY - 1).wall(WallID::Stone);
    Framing::WallFrame(kX, kY);
    EXPECT_EQ(Main::tile(kX, kY).wallFrameX(), 0);
    EXPECT_EQ(Main::tile(kX, kY).wallFrameY(), 4 * 36);

    // Count is one past the last wall type. Framing must remove such a wall together with its
    // paint.
    Main::tile(kX, kY).wall(WallID::Count);
    Main::tile(kX, kY).wallColor(PaintID::RedPaint);
    Framing::WallFrame(kX, kY);
    EXPECT_EQ(Main::tile(kX, kY).wall(), WallID::None);
    EXPECT_EQ(Main::tile(kX, kY).wallColor(), 0);
}

TEST(TileFrame, VinesFollowWhatTheyHangFrom) {
    SmallWorld world(100, 100);
    SmallWorld::Fill(kX, kY, 1, 1, TileID::Grass);
    SmallWorld::Fill(kX, kY + 1, 1, 5, TileID::JungleVines);
    // Framing the topmost vine is enough: looking at the fifth one shows that the change is passed
    // down the whole strand, and the break after KillTile likewise.
    WorldGen::TileFrame(kX, kY + 1);
    EXPECT_EQ(Main::tile(kX, kY + 5).type(), TileID::Vines);
    WorldGen::KillTile(kX, kY);
    EXPECT_FALSE(Main::tile(kX, kY + 5).active());
}

TEST(TileFrame, AHugeDuneCollapsesWithoutExhaustingTheStack) {
    SmallWorld world(420, 420);
    // The whole world is emptied so that nothing is left below to hold the sand up.
    for (int x = 0; x < 420; ++x) {
        for (int y = 0; y < 420; ++y) {
            Main::tile(x, y).ClearEverything();
        }
    }
    SmallWorld::Fill(10, 10, 300, 300, TileID::Sand);
    // One call on the lower left corner must set the entire square of 90,000 blocks moving,
    // without a nested call for each block.
    WorldGen::TileFrame(10, 309);
    // Each time that those in the air have come down, as many more fall.
    for (int slide = 0; slide < 300 * 300 / 800; ++slide) {
        for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
            // Switching the projectiles off frees their slots without letting sand settle as tiles
            // again.
            Main::projectile[slot].active = false;
        }
        WorldGen::DropWaitingBlocks();
    }
    int left = 0;
    for (int x = 10; x < 310; ++x) {
        for (int y = 10; y < 310; ++y) {
            left += Main::tile(x, y).active();
        }
    }
    EXPECT_EQ(left, 0);
    // The nesting counter must be back at zero, or later framing would start as if it were still
    // inside another call.
    EXPECT_EQ(WorldGen::tileReframeCount, 0);
}

TEST(TrackFraming, PoundingCyclesJunctionsAndEnds) {
    SmallWorld world(100, 100);
    const auto lay = [](int dx, int dy) { return WorldGen::PlaceTile(kX + dx, kY + dy, TileID::MinecartTrack, true); };
    // Checks a frame, then pounds the track on to the next. The list has to start at the current
    // frame, and the last pound must lead back to it.
    const auto expectCycle = [](std::initializer_list<Point> frames) {
        for (const Point frame : frames) {
            EXPECT_EQ(FrameAt(kX, kY), frame) << frame.X << ", " << frame.Y;
            Minecart::FrameTrack(kX, kY, true, true);
        }
        EXPECT_EQ(FrameAt(kX, kY), *frames.begin());
    };
    ASSERT_TRUE(lay(-1, 0) && lay(0, 0));
    expectCycle({{3, -1}, {15, -1}, {25, -1}});
    // Left and right neighbours make a plain through track with nothing to switch. The one added
    // below right turns it into a junction.
    lay(1, 0);
    EXPECT_FALSE(Minecart::CanSwitchTrack(kX, kY));
    lay(1, 1);
    EXPECT_TRUE(Minecart::CanSwitchTrack(kX, kY));
    expectCycle({{1, -1}, {1, 5}, {5, -1}, {5, 1}});

    WorldGen::PlaceTile(kX, kY, TileID::MinecartTrack, true, false, -1, 2);
    Minecart::FlipSwitchTrack(kX, kY);
    EXPECT_EQ(Minecart::GetSourceRect(FrameAt(kX, kY).X, 2), Rectangle(36, 90, 16, 16));
}

TEST(TileFrame, NothingBreaksBesideWhatAClientHasNotReceived) {
    SmallWorld world(100, 100);
    constexpr int kFirstKnownRow = 40;
    // Registers whole rows as received, from top up to but not including bottom.
    const auto receive = [](int top, int bottom) {
        for (int x = 0; x < Main::maxTilesX; x++) {
            for (int y = top; y < bottom; y++) {
                TileData::ReregisterTile(TileData::IndexOf(x, y));
            }
        }
    };
    TileData::Allocate(Main::maxTilesX, Main::maxTilesY);
    // The vine will stand in the first known row, so the cell it would hang from is still unknown.
    receive(kFirstKnownRow, Main::maxTilesY);
    Main::netMode = Main::kClientOnly;
    const Tile vine = Main::tile(kX, kFirstKnownRow);
    vine.type(TileID::JungleVines);
    vine.active(true);
    // A client cannot tell an unknown cell from an empty one by its contents, so the vine must
    // stay.
    WorldGen::SquareTileFrame(kX, kFirstKnownRow);
    EXPECT_TRUE(vine.active());

    // Now the cell above is known to be empty, and the same call breaks the vine.
    receive(0, kFirstKnownRow);
    WorldGen::SquareTileFrame(kX, kFirstKnownRow);
    EXPECT_FALSE(vine.active());
}

} // namespace
} // namespace sod
