/*
 * Decides whether a cell of a tree or palm can stay standing, fits its frame to its neighbours,
 * and answers related questions about trunks, floors and open cells. A tree check reads the
 * neighbours once into a TreeCell and hands it to Settle, which reshapes the frame or refuses, and
 * a refused cell is killed. The old frame must be saved before that, because settling writes to
 * the tile and the last step compares the two. Palms follow the same path with simpler rules.
 */
#include "game/world/growth/TreeChecks.h"

#include "content/ids/AllTiles.h"
#include "content/ids/TileSets.h"
#include "game/state/GenRandom.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/TreeShape.h"
#include "game/world/growth/Trees.h"

namespace sod::WorldGen {
namespace {

using namespace TreeShape;

/// A cell of a tree and what was around it when its check began.
struct TreeCell {
    Tile tile;
    bool treeLeft;
    bool treeRight;
    bool treeAbove;
    bool treeBelow;
    bool onGround;
    bool overAir;

    void Reshape(const Forks& forks) const {
        // Cells with a frameNumber of 3 or more keep the frame they have; the others keep their
        // variant and change only the shape.
        if (tile.frameNumber() < 3) {
            forks.For(treeLeft, treeRight).Show(tile, tile.frameNumber());
        }
    }
    bool IsFoot() const {
        return kFoot.left.IsShownBy(tile) || kFoot.right.IsShownBy(tile) || kFoot.both.IsShownBy(tile);
    }
    bool IsLeftBranch() const { return kBareLeftBranch.IsShownBy(tile) || kLeafyLeftBranch.IsShownBy(tile); }
    bool IsRightBranch() const { return kBareRightBranch.IsShownBy(tile) || kLeafyRightBranch.IsShownBy(tile); }
    bool IsRoot() const { return kLeftRoot.IsShownBy(tile) || kRightRoot.IsShownBy(tile); }
    bool BearsBranches() const {
        // Cut trunks count too, so Settle can turn one back into a whole trunk before it looks
        // whether the top is still bare.
        return kTrunk.left.IsShownBy(tile) || kTrunk.right.IsShownBy(tile) || kTrunk.both.IsShownBy(tile) ||
               (tile.frameX() == kCutTrunk.both.frameX && tile.frameY() < kBareTop.frameY);
    }
};

int TypeAt(int x, int y) {
    return Main::tile(x, y).active() ? Main::tile(x, y).type() : -1;
}

/// Fits the cell's frame to its neighbours; false when nothing holds it.
bool Settle(const TreeCell& cell) {
    // The steps read the frame that earlier ones may have rewritten, so their order matters.
    const Tile tile = cell.tile;
    const bool isBareTrunk = tile.frameX() <= 2 * kPitch && tile.frameY() < kRightRoot.frameY;
    if (isBareTrunk && !cell.onGround && !cell.treeBelow) {
        return false;
    }
    if (cell.IsRoot()) {
        // A right root sits to the right of its trunk and so needs the tree on its left; a left
        // root is the mirror image.
        return cell.onGround && (kRightRoot.IsShownBy(tile) ? cell.treeLeft : cell.treeRight);
    }
    if (cell.BearsBranches()) {
        cell.Reshape(kTrunk);
    }
    if (cell.IsFoot()) {
        if (!cell.onGround) {
            return false;
        }
        cell.Reshape(kFoot);
    }
    if (cell.IsLeftBranch()) {
        return cell.treeRight;
    }
    if (cell.IsRightBranch()) {
        return cell.treeLeft;
    }
    // Comes after the branches, which have returned by now and may hang over air.
    if (cell.overAir) {
        return false;
    }
    if (!cell.treeAbove && tile.frameY() < kBareTop.frameY) {
        // With tree below, the bare end is a cut trunk; without it, the cell is all that is left
        // and becomes a cut foot.
        cell.Reshape(cell.treeBelow ? kCutTrunk : kCutFoot);
    }
    return true;
}

void ReframeNeighboursIfChanged(int i, int j, Point oldFrame) {
    const Tile tile = Main::tile(i, j);
    // Goes on only when both coordinates differ from an old frame that was not negative.
    if (tile.frameX() == oldFrame.X || tile.frameY() == oldFrame.Y || oldFrame.X < 0 || oldFrame.Y < 0) {
        return;
    }
    TileFrame(i - 1, j);
    TileFrame(i + 1, j);
    TileFrame(i, j - 1);
    TileFrame(i, j + 1);
}

bool SurvivesOn(int tree, int floor) {
    if (tree == TileID::MushroomTrees) {
        return floor == TileID::MushroomGrass;
    }
    if (tree == TileID::PalmTree) {
        return TileID::Sets::Conversion::Sand[floor];
    }
    GrowTreeSettings profile;
    // The floor must be grass, jungle grass or snow for any ordinary tree. A tree with a profile
    // has to pass that profile's own test as well.
    return (TileID::Sets::Conversion::Grass[floor] || TileID::Sets::Conversion::JungleGrass[floor] ||
            TileID::Sets::Conversion::Snow[floor]) &&
           (!GrowTreeSettings::Profiles::TryGetFromTreeId(tree, profile) || profile.GroundTest(floor));
}

} // namespace

void CheckTree(int i, int j) {
    CheckTreeWithSettings(i, j, {IsTileTypeFitForTree});
}

void CheckTreeWithSettings(int x, int y, CheckTreeSettings settings) {
    const Tile tile = Main::tile(x, y);
    const Point oldFrame(tile.frameX(), tile.frameY());
    const int type = tile.type();
    const int below = TypeAt(x, y + 1);
    // Over an empty cell, IsGroundValid is asked about -1 and has to cope with it.
    const TreeCell cell{.tile = tile,
                        .treeLeft = TypeAt(x - 1, y) == type,
                        .treeRight = TypeAt(x + 1, y) == type,
                        .treeAbove = TypeAt(x, y - 1) == type,
                        .treeBelow = below == type,
                        .onGround = settings.IsGroundValid(below),
                        .overAir = below < 0};
    if (!Settle(cell)) {
        KillTile(x, y);
    }
    ReframeNeighboursIfChanged(x, y, oldFrame);
}

void CheckPalmTree(int i, int j) {
    const Tile tile = Main::tile(i, j);
    const Point oldFrame(tile.frameX(), tile.frameY());
    const int type = tile.type();
    const bool onSand = IsPalmGround(Main::tile(i, j + 1));
    // A piece off the sand may rest on more palm of its own type, but a foot needs the sand
    // itself.
    if (!onSand && (TypeAt(i, j + 1) != type || IsPalmFoot(tile))) {
        KillTile(i, j);
    }
    // A cell that has just been broken takes its draw as well, which seeded worlds depend on.
    if (TypeAt(i, j - 1) != type) {
        // The first three columns become one of three cut tops, and a base becomes a stump.
        if (tile.frameX() <= 2 * kPitch) {
            tile.frameX(kPalmCutTopX + genRand().Next(3) * kPitch);
        } else if (tile.frameX() == kPalmBaseX) {
            tile.frameX(kPalmStumpX);
        }
    }
    ReframeNeighboursIfChanged(i, j, oldFrame);
}

bool TryKillingTreesAboveIfTheyWouldBecomeInvalid(int i, int j, int newFloorType) {
    const int tree = TypeAt(i, j - 1);
    // The new floor type indexes the tile sets, so it must be in range before SurvivesOn sees it.
    if (newFloorType < 0 || newFloorType >= TileID::Count || !InWorld(i, j, 2) ||
        !(IsTreeType(tree) || tree == TileID::PalmTree)) {
        return false;
    }
    if (!SurvivesOn(tree, newFloorType)) {
        KillTile(i, j - 1);
        // Nothing breaks at a guest by the ground that its host sends, so the host has to tell of this as well.
        SendTileEdit(TileEdit::KillTile, i, j - 1);
    }
    // True means that a tree stood above, whether or not it was killed.
    return true;
}

bool TileIsExposedToAir(int x, int y) {
    if (!InWorld(x, y, 2)) {
        return false;
    }
    for (int dx = -1; dx <= 1; ++dx) {
        for (int dy = -1; dy <= 1; ++dy) {
            const int type = TypeAt(x + dx, y + dy);
            // The cell itself is among the nine, so an empty cell counts as exposed. Platforms let
            // air through even where they are marked solid.
            if (type < 0 || !Main::tileSolid[type] || TileID::Sets::Platforms[type]) {
                return true;
            }
        }
    }
    return false;
}

bool BlockBelowMakesSandConvertIntoHardenedSand(int i, int j) {
    const Tile below = Main::tile(i, j + 1);
    return j < Main::maxTilesY - 1 &&
           (!below.nactive() || (below.type() < TileID::Count && !Main::tileSolid[below.type()]));
}

bool IsTreeType(int tree) {
    // The first test lets callers pass the -1 that TypeAt gives for an empty cell.
    return tree >= 0 && TileID::Sets::IsATreeTrunk[tree];
}

} // namespace sod::WorldGen
