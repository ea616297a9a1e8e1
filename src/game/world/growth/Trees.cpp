/*
 * Grows trees, palms and giant mushrooms cell by cell. A grower finds or is given the ground row,
 * tests ground, wall and liquid, draws a height and checks for free space, and only then writes
 * cells. Ordinary trees pass one Growth through GrowTrunk, GrowRoots and GrowTop in that order,
 * because roots and crown replace frames that the trunk has set, and the top step also reframes
 * the surroundings. All draws come from the shared genRand(), so adding, dropping or reordering
 * one changes what later code draws.
 */
#include "game/world/growth/Trees.h"

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/state/GenRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/TileVisibility.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/growth/TreeShape.h"

namespace sod::WorldGen {
namespace {

using GroundTest = GrowTreeSettings::IsTileFitForTreeGroundTest;

/// One tree in this many grows without a crown.
constexpr int kBareTopChance = 13;

/// A tree that has found its place. The order of its random draws decides the forests that a seed gives.
struct Growth {
    int x = 0;
    // The row of the ground cell itself. The trunk fills the rows above it: with ground 100 and
    // height 10 it covers 90 to 99, and Top() is 90.
    int ground = 0;
    int height = 0;
    int type = TileID::Trees;
    // When empty, Put leaves the cell's colours as they are.
    std::optional<TileColorCache> paint;
    bool leafless = false;

    int Top() const { return ground - height; }

    // Overwrites whatever the cell held, saplings included, and leaves the frame to the caller.
    Tile Put(int dx, int y) const {
        const Tile tile = Main::tile(x + dx, y);
        tile.active(true);
        tile.type(type);
        if (paint) {
            tile.UseBlockColors(*paint);
        }
        return tile;
    }
};

struct Sides {
    bool left = false;
    bool right = false;
};

// A row of trunk is drawn from ten forms: four are knotted, three have branches, and the rest are plain.
constexpr int kTrunkForms = 10;
// Form 0 is plain, 1 to 4 are the knotted ones, and 8 and 9 are plain again.
constexpr int kLeftBranchForm = 5;
constexpr int kRightBranchForm = 6;
constexpr int kBothBranchesForm = 7;

Sides BranchesOf(int form) {
    return {form == kLeftBranchForm || form == kBothBranchesForm,
            form == kRightBranchForm || form == kBothBranchesForm};
}

void GrowBranch(const Growth& tree, int dx, int y, TreeShape::Piece leafy, TreeShape::Piece bare) {
    const int variant = genRand().Next(3);
    // The draw comes before the leafless test, so a leafless tree uses up as many draws as a leafy
    // one. Otherwise two branches in three have leaves.
    const bool hasLeaves = genRand().Next(3) < 2 && !tree.leafless;
    (hasLeaves ? leafy : bare).Show(tree.Put(dx, y), variant);
}

void GrowTrunk(const Growth& tree) {
    UnifiedRandom& random = genRand();
    Sides branches;
    for (int y = tree.Top(); y < tree.ground; ++y) {
        const Tile trunk = tree.Put(0, y);
        trunk.frameNumber(random.Next(3));
        const int variant = random.Next(3);
        int form = random.Next(kTrunkForms);
        // The top row must stay free for the crown and the lowest for the roots, so neither may
        // branch. The form is drawn all the same, which keeps the sequence of draws.
        if (y == tree.Top() || y == tree.ground - 1) {
            form = 0;
        }
        // Here `branches` still holds the row above. No side may branch in two rows running: after
        // form 7 any of 5, 6 and 7 is drawn again. The loop can end because the other seven forms
        // have no branches.
        while ((BranchesOf(form).left && branches.left) || (BranchesOf(form).right && branches.right)) {
            form = random.Next(kTrunkForms);
        }
        branches = BranchesOf(form);
        // Form 0 gives index -1, which is out of range and so falls through to the plain trunk, as
        // do 8 and 9.
        const bool knotted = TreeShape::kKnottedTrunks.IndexInRange(form - 1);
        (knotted ? TreeShape::kKnottedTrunks[form - 1] : TreeShape::kTrunk.For(branches.left, branches.right))
            .Show(trunk, variant);
        if (branches.left) {
            GrowBranch(tree, -1, y, TreeShape::kLeafyLeftBranch, TreeShape::kBareLeftBranch);
        }
        if (branches.right) {
            GrowBranch(tree, 1, y, TreeShape::kLeafyRightBranch, TreeShape::kBareRightBranch);
        }
    }
}

// Runs after GrowTrunk, since it replaces the plain frame of the lowest trunk cell with one that
// joins the roots. Without roots that frame stays.
void GrowRoots(const Growth& tree, Sides roots) {
    const int foot = tree.ground - 1;
    if (roots.right) {
        TreeShape::kRightRoot.Show(tree.Put(1, foot), genRand().Next(3));
    }
    if (roots.left) {
        TreeShape::kLeftRoot.Show(tree.Put(-1, foot), genRand().Next(3));
    }
    // Drawn even when there are no roots to show, so the number of draws here depends only on the
    // roots placed.
    const int variant = genRand().Next(3);
    if (roots.left || roots.right) {
        TreeShape::kFoot.For(roots.left, roots.right).Show(Main::tile(tree.x, foot), variant);
    }
}

/// A wild tree with room on both sides roots on either or on both; otherwise it roots wherever it can.
Sides DrawWildRoots(Sides room) {
    // With room on both sides, 0 gives both roots, 1 the right one alone and 2 the left one alone.
    // The draw is made even when the room decides.
    const int draw = genRand().Next(3);
    return room.left && room.right ? Sides{draw != 1, draw != 2} : room;
}

// Reaches one row above the top, down to the ground row, and two columns to each side, which is
// one beyond the branches and roots.
void FrameAround(int x, int ground, int height) {
    RangeFrame(x - 2, ground - height - 1, x + 2, ground + 1);
}

void GrowTop(const Growth& tree, int bareChance) {
    // The chance is drawn first, so that leafless trees use up the same draws. The crown replaces
    // the frame that GrowTrunk gave the top cell.
    const bool bare = genRand().Next(bareChance) == 0 || tree.leafless;
    (bare ? TreeShape::kBareTop : TreeShape::kLeafyTop).Show(Main::tile(tree.x, tree.Top()), genRand().Next(3));
    FrameAround(tree.x, tree.ground, tree.height);
}

// Three columns take in the branches and roots; the rows run from the top to the one above the
// ground.
void SendTree(int x, int ground, int height) {
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, x - 1, ground - height, 3, height);
    }
}

// Walks down to the first cell that is not such a sapling. A y that is already the ground comes
// back unchanged, so callers may pass either.
int GroundUnderSaplings(int x, int y, int sapling = TileID::Saplings) {
    while (Main::tile(x, y).type() == sapling) {
        ++y;
    }
    return y;
}

bool IsLevel(Tile tile) {
    return tile.active() && tile.blockType() == Tile::Type_Solid;
}

bool IsFirmGround(Tile tile, GroundTest isFit) {
    return IsFullBlockHeader(tile.sTileHeader()) && isFit(tile.type());
}

// Judges the cells to the left and right of the ground cell, on which the roots would stand.
Sides RoomForRoots(int x, int ground, GroundTest isFit) {
    return {IsFirmGround(Main::tile(x - 1, ground), isFit), IsFirmGround(Main::tile(x + 1, ground), isFit)};
}

// Looser than RoomForRoots: one neighbour is enough and its shape is not tested, so a tree can
// pass here and still get no roots.
bool HasGroundBeside(int x, int ground, GroundTest isFit) {
    return std::ranges::any_of(Array{Main::tile(x - 1, ground), Main::tile(x + 1, ground)},
                               [&](Tile tile) { return tile.active() && isFit(tile.type()); });
}

bool IsWaterlogged(int x, int y) {
    return Main::tile(x - 1, y).liquid() > 0 || Main::tile(x, y).liquid() > 0 || Main::tile(x + 1, y).liquid() > 0;
}

/// In an anniversary world the trees that grow during play come in all colours.
bool GrowsPainted() {
    return Main::tenthAnniversaryWorld && !gen;
}

// The upper bound of Next is exclusive, so the + 1 lets PinkPaint be drawn.
int DrawFestivePaint() {
    return genRand().Next(PaintID::RedPaint, PaintID::PinkPaint + 1);
}

// The tree takes on the ground's colour and coating; festive paint replaces the colour alone. The
// extra draw is made only for festive trees.
TileColorCache PaintFor(Tile ground, bool festive) {
    TileColorCache paint = ground.BlockColorAndCoating();
    if (festive) {
        paint.Color = ToByte(DrawFestivePaint());
    }
    return paint;
}

// Needs five free columns from the ground up to 4 rows above the top, or 9 on jungle grass: with
// ground 100 and height 10, up to row 86 or 81. On mushroom grass the lowest two rows may be only
// three columns wide.
bool HasRoomForCommonTree(const Growth& tree, int groundType) {
    const int x = tree.x;
    const int sky = tree.Top() - (groundType == TileID::JungleGrass ? 9 : 4);
    if (EmptyTileCheck(x - 2, x + 2, sky, tree.ground - 1, TileID::Saplings)) {
        return true;
    }
    // A giant mushroom makes do with a narrow hollow.
    return groundType == TileID::MushroomGrass &&
           EmptyTileCheck(x - 2, x + 2, sky, tree.ground - 3, TileID::Saplings) &&
           EmptyTileCheck(x - 1, x + 1, tree.ground - 2, tree.ground - 1, TileID::Saplings);
}

bool IsForestGround(int type) {
    return Array{TileID::Grass, TileID::CorruptGrass, TileID::JungleGrass, TileID::HallowedGrass}.Contains(type);
}

bool IsJungleGrass(int type) {
    return type == TileID::JungleGrass;
}

/// The draws decide nothing, but seeded worlds depend on how many there are.
void DrawPalmSway(double heightFraction) {
    UnifiedRandom& random = genRand();
    // The second draw is skipped when the first one hits, so merging or swapping these conditions
    // changes how many draws are made.
    if ((heightFraction < 0.5 && random.Next(13) == 0) || (heightFraction < 0.7 && random.Next(9) == 0)) {
        return;
    }
    if (heightFraction < 0.95) {
        random.Next(5);
    }
}

// Builds from the ground upwards. The bend, kept in the frame's row, moves by 2 a level from a
// quarter of the height until it reaches twice the lean. With height 20 and lean -3, levels 5, 6
// and 7 get -2, -4 and -6, and the rest stay at -6. A short palm may run out of levels first: at
// height 10 the bend stops at 12 either way.
void GrowPalmTrunk(const Growth& palm, int color) {
    const int lean = genRand().Next(-8, 9);
    int bend = 0;
    for (int level = 0; level < palm.height; ++level) {
        const Tile tile = palm.Put(0, palm.ground - 1 - level);
        const double heightFraction = ToDouble(level) / palm.height;
        if (level == 0) {
            tile.SetFrameXY(TreeShape::kPalmBaseX, 0);
        } else if (level == palm.height - 1) {
            tile.SetFrameXY(TreeShape::kPalmCrownX + genRand().Next(3) * TreeShape::kPitch, bend);
        } else {
            if (bend != 2 * lean && heightFraction >= 0.25) {
                DrawPalmSway(heightFraction);
                bend += lean > 0 ? 2 : -2;
            }
            tile.SetFrameXY(genRand().Next(3) * TreeShape::kPitch, bend);
        }
        tile.color(color);
    }
}

bool GrowSapling(int x, int y, Tile sapling, bool underground) {
    constexpr int kFirstPalmStyle = 6;
    constexpr int kAshStyle = 10;
    // Each style takes 54 units of the sheet, so a frameX of 330 is style 6, the first palm.
    const int style = sapling.frameX() / 54;
    switch (sapling.type()) {
    case TileID::Saplings:
        if (style == kAshStyle) {
            return TryGrowingTreeByType(TileID::TreeAsh, x, y);
        }
        // Styles 6 to 9 are palms and the others here common trees; neither kind grows
        // underground. Ash saplings, handled above, grow at any depth.
        return !underground && (style >= kFirstPalmStyle && style < kAshStyle ? GrowPalmTree(x, y) : GrowTree(x, y));
    case TileID::GemSaplings:
        // Gem trees grow only underground. The style counts on from TreeTopaz, and one past
        // TreeAmber becomes a ruby tree.
        return underground &&
               TryGrowingTreeByType(
                   style <= TileID::TreeAmber - TileID::TreeTopaz ? TileID::TreeTopaz + style : TileID::TreeRuby, x, y);
    case TileID::VanityTreeSakuraSaplings:
        return TryGrowingTreeByType(TileID::VanityTreeSakura, x, y);
    case TileID::VanityTreeWillowSaplings:
        return TryGrowingTreeByType(TileID::VanityTreeYellowWillow, x, y);
    default:
        return false;
    }
}

} // namespace

// Draws nothing until ground, wall and liquid have passed. A tree that then fails for lack of room
// has already used up its height draw, and its paint draw if festive, but has changed no cell.
bool GrowTree(int i, int y) {
    Growth tree{.x = i, .ground = GroundUnderSaplings(i, y)};
    const Tile ground = Main::tile(i, tree.ground);
    const int wall = Main::tile(i, tree.ground - 1).wall();
    // In a remix world any wall will do for ground below the surface.
    const bool wallFits =
        wall == WallID::None || DefaultTreeWallTest(wall) || (Main::remixWorld && tree.ground > Main::worldSurface);
    // With fedBigOwls set, liquid around the foot does not stop the tree.
    if ((IsWaterlogged(i, tree.ground - 1) && !fedBigOwls) || !IsFirmGround(ground, IsTileTypeFitForTree) ||
        !wallFits || !HasGroundBeside(i, tree.ground, IsTileTypeFitForTree)) {
        return false;
    }
    tree.paint = PaintFor(ground, GrowsPainted());
    // Gives 5 to 16, as the upper bound is exclusive.
    tree.height = genRand().Next(5, 17);
    if (!HasRoomForCommonTree(tree, ground.type())) {
        return false;
    }
    // Must be set before GrowTrunk, because the branches read it as well as the crown.
    tree.leafless = Main::remixWorld && tree.ground < Main::worldSurface;
    GrowTrunk(tree);
    GrowRoots(tree, DrawWildRoots(RoomForRoots(i, tree.ground, IsTileTypeFitForTree)));
    GrowTop(tree, kBareTopChance);
    SendTree(i, tree.ground, tree.height);
    return true;
}

// Follows the steps of GrowTree, with ground, wall, height and headroom taken from the settings.
// Both test pointers are called unchecked, so they must be set.
bool GrowTreeWithSettings(int x, int y, const GrowTreeSettings& settings) {
    Growth tree{.x = x, .ground = GroundUnderSaplings(x, y, settings.SaplingTileType), .type = settings.TreeTileType};
    const Tile ground = Main::tile(x, tree.ground);
    if (IsWaterlogged(x, tree.ground - 1) || !IsFirmGround(ground, settings.GroundTest) ||
        !settings.WallTest(Main::tile(x, tree.ground - 1).wall()) ||
        !HasGroundBeside(x, tree.ground, settings.GroundTest)) {
        return false;
    }
    // Of these trees only the two vanity kinds take festive paint; the others keep the ground's
    // colour.
    tree.paint = PaintFor(ground, GrowsPainted() && (tree.type == TileID::VanityTreeSakura ||
                                                     tree.type == TileID::VanityTreeYellowWillow));
    tree.height = genRand().Next(settings.TreeHeightMin, settings.TreeHeightMax + 1);
    if (!EmptyTileCheck(x - 2, x + 2, tree.Top() - settings.TreeTopPaddingNeeded, tree.ground - 1, TileID::Saplings)) {
        return false;
    }
    GrowTrunk(tree);
    const Sides room = RoomForRoots(x, tree.ground, IsTileTypeFitForTree);
    // Each side is drawn on its own, with two chances in three, so a tree with room on both sides
    // may still have no roots. Drawing before testing the room keeps it at two draws.
    const Sides roots{genRand().Next(3) != 0 && room.left, genRand().Next(3) != 0 && room.right};
    GrowRoots(tree, roots);
    GrowTop(tree, kBareTopChance);
    SendTree(x, tree.ground, tree.height);
    return true;
}

bool TryGrowingTreeByType(int treeTileType, int x, int y) {
    if (treeTileType == TileID::Trees) {
        return GrowTree(x, y);
    }
    // Common trees have their own routine above; a type without a profile grows nothing and gives
    // false.
    GrowTreeSettings profile;
    return GrowTreeSettings::Profiles::TryGetFromTreeId(treeTileType, profile) && GrowTreeWithSettings(x, y, profile);
}

bool AttemptToGrowTreeFromSapling(int x, int y, bool underground) {
    const Tile sapling = Main::tile(x, y);
    // GrowSapling has to stay last in this chain: it changes the world, and the tests before it
    // keep it from running on a pure client, near the world's edge or on an empty cell.
    if (Main::NetClientOnly() || !InWorld(x, y, 2) || !sapling.active() || !GrowSapling(x, y, sapling, underground)) {
        return false;
    }
    if (PlayerLOS(x, y)) {
        TreeGrowFXCheck(x, y);
    }
    return true;
}

bool GrowPalmTree(int i, int y) {
    Growth palm{.x = i, .ground = GroundUnderSaplings(i, y), .type = TileID::PalmTree};
    const Tile ground = Main::tile(i, palm.ground);
    const Tile foot = Main::tile(i, palm.ground - 1);
    if (!InWorld(i, y) || !ground.IsLoaded()) {
        return false;
    }
    // Drawn before the site is tested, so in an anniversary world even a palm that fails uses up a
    // draw.
    const int color = GrowsPainted() ? DrawFestivePaint() : PaintID::None;
    // The free space is fixed, since the height is drawn later: the palm's own column for the
    // lowest two rows, then three columns up to 30 rows above the ground. The tallest palm, of 20,
    // leaves 10 of those rows free.
    if (!IsLevel(ground) || foot.wall() != WallID::None || foot.liquid() > 0 || !TreeShape::IsPalmGround(ground) ||
        !EmptyTileCheck(i, i, palm.ground - 2, palm.ground - 1, TileID::Saplings) ||
        !EmptyTileCheck(i - 1, i + 1, palm.ground - 30, palm.ground - 3, TileID::Saplings)) {
        return false;
    }
    palm.height = genRand().Next(10, 21);
    GrowPalmTrunk(palm, color);
    FrameAround(i, palm.ground, palm.height);
    // One column is enough, as a palm has no branches or roots.
    NetMessage::SendTileSquare(-1, i, palm.Top(), 1, palm.height);
    return true;
}

bool GrowEpicTree(int i, int y) {
    Growth tree{.x = i, .ground = GroundUnderSaplings(i, y)};
    const Tile ground = Main::tile(i, tree.ground);
    const Tile foot = Main::tile(i, tree.ground - 1);
    // The ground itself must be plain grass, while the neighbours may be any forest grass. The 55
    // free rows are asked for before the height, at most 29, is known.
    if (!IsLevel(ground) || ground.type() != TileID::Grass || foot.wall() != WallID::None || foot.liquid() > 0 ||
        !HasGroundBeside(i, tree.ground, IsForestGround) ||
        !EmptyTileCheck(i - 2, i + 2, tree.ground - 55, tree.ground - 1, TileID::Saplings)) {
        return false;
    }
    tree.height = genRand().Next(20, 30);
    // Replaces the height with 3 to 6; the first draw is still made.
    if (drunkWorldGen) {
        tree.height = genRand().Next(3, 7);
    }
    GrowTrunk(tree);
    const auto takesRoot = [](Tile tile) { return IsLevel(tile) && IsForestGround(tile.type()); };
    GrowRoots(tree,
              DrawWildRoots({takesRoot(Main::tile(i - 1, tree.ground)), takesRoot(Main::tile(i + 1, tree.ground))}));
    GrowTop(tree, kBareTopChance);
    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, i, ToInt(tree.ground - tree.height * 0.5), tree.height + 1);
    }
    return true;
}

// Here y is the ground's own row, and no sapling is looked for. Failure is silent, as nothing is
// returned.
void GrowUndergroundTree(int i, int y) {
    if (!IsFirmGround(Main::tile(i, y), IsJungleGrass) || !HasGroundBeside(i, y, IsJungleGrass)) {
        return;
    }
    const Growth tree{.x = i, .ground = y, .height = genRand().Next(5, 15)};
    if (!EmptyTileCheck(i - 1, i + 1, tree.Top() - 7, y - 1, TileID::Saplings)) {
        return;
    }
    GrowTrunk(tree);
    // Roots may stand on any forest grass or on snow, although the trunk itself needs jungle
    // grass.
    GrowRoots(tree, DrawWildRoots(RoomForRoots(
                        i, y, [](int type) { return IsForestGround(type) || type == TileID::SnowBlock; })));
    // One crown in 8 is bare here, against one in 13 for the other trees.
    GrowTop(tree, 8);
    // Nothing is sent while the world is being generated.
    if (!gen) {
        SendTree(i, y, tree.height);
    }
}

// Takes the ground's own row, which must be mushroom grass in all three columns, with no lava just
// above.
bool GrowShroom(int i, int y) {
    constexpr int kCapFrameX = 36;
    for (int x = i - 1; x <= i + 1; ++x) {
        if (Main::tile(x, y - 1).lava() || !Main::tile(x, y).active() ||
            Main::tile(x, y).type() != TileID::MushroomGrass) {
            return false;
        }
    }
    const Tile ground = Main::tile(i, y);
    // Five columns must be free for the cap and three for the stem. Caps reach at most 10 rows up,
    // so at least 3 free rows remain above them.
    if (ground.inActive() || Main::tile(i, y - 1).wall() != WallID::None ||
        !EmptyTileCheck(i - 2, i + 2, y - 13, y - 3, TileID::MushroomPlants) ||
        !EmptyTileCheck(i - 1, i + 1, y - 3, y - 1, TileID::MushroomPlants)) {
        return false;
    }
    UnifiedRandom& random = genRand();
    // During generation two grounds in three are levelled, which has to happen before the level
    // test below. In play the draw is skipped and sloped ground is refused.
    if (gen && random.Next(3) != 0) {
        ground.halfBrick(false);
        ground.slope(0);
    }
    if (!IsLevel(ground)) {
        return false;
    }
    const Growth shroom{.x = i, .ground = y, .height = random.Next(4, 11), .type = TileID::MushroomTrees};
    for (int row = shroom.Top(); row < y; ++row) {
        const Tile stem = shroom.Put(0, row);
        stem.frameNumber(random.Next(3));
        stem.SetFrameXY(0, random.Next(3) * kFramePitch);
    }
    // Comes after the loop, which has given the top cell a stem frame like the rest.
    Main::tile(i, shroom.Top()).SetFrameXY(kCapFrameX, random.Next(3) * kFramePitch);
    FrameAround(i, y, shroom.height);
    SendTree(i, y, shroom.height);
    return true;
}

} // namespace sod::WorldGen
