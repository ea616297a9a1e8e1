/*
 * Reshapes cells into slopes, half blocks and back, and moves platforms through their stair
 * shapes. SlopeTile and PoundTile change a cell only when CanPoundTile agrees, then leave dust,
 * sound, framing and the lifting of players to FinishReshaping. PoundPlatform picks the next shape
 * and goes through helpers that also send the edit when run on a client. PlatformProperSides
 * changes nothing and counts the neighbours that carry a staircase on.
 */
#include "game/world/editing/SlopeTile.h"

#include "content/ids/Limits.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"

namespace sod::WorldGen {
namespace {

// Stairs, named for the way they run from left to right.
constexpr int kFalling = 1;
constexpr int kRising = 2;
constexpr int kLastSlope = 4;

constexpr auto kRigid = TileID::Sets::Factory.CreateBoolSet(
    {TileID::ClosedDoor, TileID::Spikes, TileID::Traps, TileID::Boulder, TileID::WoodenSpikes, TileID::PlanterBox,
     TileID::TrapdoorClosed, TileID::TallGateClosed, TileID::GolfHole, TileID::RollingCactus, TileID::BouncyBoulder,
     TileID::LifeCrystalBoulder});
// Asked of the cell above: a tile that carries one of these keeps its shape.
constexpr auto kNeedsLevelFloor = TileID::Sets::Factory.CreateBoolSet(
    {TileID::Containers, TileID::DemonAltar, TileID::Hellforge, TileID::Dressers, TileID::Teleporter,
     TileID::LihzahrdAltar, TileID::FakeContainers, TileID::Containers2, TileID::FakeContainers2, TileID::DisplayDoll,
     TileID::HatRack, TileID::FallenLog, TileID::TeleportationPylon});

bool IsPlatform(Tile tile) {
    return tile.active() && TileID::Sets::Platforms[tile.type()];
}

void LiftPlayersOutOf(int i, int j) {
    const Rectangle block(i * kTileSize, j * kTileSize, 16, 16);
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        Player& player = Main::player[slot];
        if (player.active && !player.dead &&
            block.Intersects(
                Rectangle(ToInt(player.position.X), ToInt(player.position.Y), player.width, player.height))) {
            // Uses the old position, so it must come before the move. With the block's top at 160
            // and feet at 168, the offset grows by 8 while the player rises by 8.
            player.gfxOffY += player.position.Y + ToFloat(player.height) - ToFloat(block.Y);
            player.position.Y = ToFloat(block.Y - player.height);
        }
    }
}

void FinishReshaping(int i, int j, bool throwDust, bool becameFull) {
    // World generation gets the bare change of shape, without even the framing.
    if (gen) {
        return;
    }
    if (throwDust) {
        KillTile(i, j, true, true);
    }
    PlayAtCell(SoundID::Dig, i, j);
    SquareTileFrame(i, j);
    // Only a cell that has grown to a full block can now overlap a player who stood on it.
    if (becameFull) {
        LiftPlayersOutOf(i, j);
    }
}

void SlopeAndTellServer(int x, int y, int slope) {
    SlopeTile(x, y, slope);
    if (Main::NetClient()) {
        // The slope is read back from the cell, so a refused change sends the shape that is really
        // there.
        SendTileEdit(TileEdit::Slope, x, y, Main::tile(x, y).slope());
    }
}

void PoundAndTellServer(int x, int y) {
    PoundTile(x, y);
    if (Main::NetClient()) {
        SendTileEdit(TileEdit::Pound, x, y, 1);
    }
}

} // namespace

bool CanPoundTile(int x, int y) {
    const int type = Main::tile(x, y).type();
    const Tile above = Main::tile(x, y - 1);
    // MushroomBlock and WoodBlock keep their shape only while the world is being generated.
    if (kRigid[type] || (gen && (type == TileID::MushroomBlock || type == TileID::WoodBlock))) {
        return false;
    }
    return !(above.active() && kNeedsLevelFloor[above.type()]) && CanKillTile(x, y);
}

bool SlopeTile(int i, int j, int slope, bool noEffects) {
    if (slope < 0 || slope > kLastSlope || !CanPoundTile(i, j)) {
        return false;
    }
    // The half block is cleared first so that the cell doesn't carry both shapes. `noEffects`
    // holds back the dust, not the sound or the framing.
    Main::tile(i, j).halfBrick(false);
    Main::tile(i, j).slope(slope);
    FinishReshaping(i, j, !noEffects, slope == 0);
    return true;
}

bool PoundTile(int i, int j) {
    if (!CanPoundTile(i, j)) {
        return false;
    }
    const bool wasHalf = Main::tile(i, j).halfBrick();
    Main::tile(i, j).halfBrick(!wasHalf);
    FinishReshaping(i, j, true, wasHalf);
    return true;
}

void PoundPlatform(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // The first slope offered is the one that continues a staircase or leans on a wall.
    const bool rises = IsPlatform(Main::tile(x + 1, y - 1)) || IsPlatform(Main::tile(x - 1, y + 1)) ||
                       (SolidTile(x + 1, y) && !SolidTile(x - 1, y));
    // Rising stairs go 0, 2, 1, half, 0 and falling ones 0, 1, 2, half, 0. The neighbours are
    // looked at anew on each call.
    const int first = rises ? kRising : kFalling;
    if (tile.halfBrick()) {
        PoundAndTellServer(x, y);
    } else if (tile.slope() == 0) {
        SlopeAndTellServer(x, y, first);
    } else if (tile.slope() == first) {
        SlopeAndTellServer(x, y, rises ? kFalling : kRising);
    } else {
        // PoundTile leaves the slope alone, so the platform has to be made flat before it becomes
        // a half block.
        SlopeAndTellServer(x, y, 0);
        PoundAndTellServer(x, y);
    }
}

int PlatformProperSides(int x, int y, bool acceptNonOpposing) {
    if (!IsPlatform(Main::tile(x, y))) {
        return 0;
    }
    const int slope = Main::tile(x, y).slope();
    // y grows downwards: falling stairs go on at y + 1 to the right and y - 1 to the left, rising
    // ones the other way round.
    const int drop = slope == kFalling ? 1 : slope == kRising ? -1 : 0;
    // No slope equals -1, so a flat platform that accepts non-opposing sides takes any platform in
    // its row.
    const int opposing = slope == kFalling ? kRising : slope == kRising ? kFalling : -1;
    int sides = 0;
    for (const Tile next : {Main::tile(x + 1, y + drop), Main::tile(x - 1, y - drop)}) {
        if (IsPlatform(next) && (acceptNonOpposing ? next.slope() != opposing : next.slope() == slope)) {
            ++sides;
        }
    }
    return sides;
}

} // namespace sod::WorldGen
