// Turns the blocky terrain into slopes and half blocks. A side is -1 for the left and 1 for the right.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

// The slopes that fall away to one side, on a floor and under a ceiling.
constexpr int FloorSlope(int openSide) {
    // Only the side matters here: 2 opens to the left, 1 to the right. Finish compares against
    // FloorSlope(1) to find out which neighbour a slope leans on.
    return openSide < 0 ? 2 : 1;
}

constexpr int CeilingSlope(int openSide) {
    return openSide < 0 ? 4 : 3;
}

// Sloped and half blocks do not count, so a cell that has been shaped stops matching the tests
// that follow. ShapeEdge relies on that.
bool IsFullBlock(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return IsSolidBlock(tile.sTileHeader(), tile.type());
}

bool HasShapedNeighbour(int x, int y) {
    return Main::tile(x - 1, y).blockType() != Tile::Type_Solid || Main::tile(x + 1, y).blockType() != Tile::Type_Solid;
}

bool KeepsItsShape(int type) {
    return IsAnyOf(type, {TileID::Spikes, TileID::Traps, TileID::SandstoneBrick, TileID::LivingWood,
                          TileID::WoodenSpikes, TileID::SandStoneSlab});
}

// Callers must have made sure that openSide is really free, as nothing is tested here.
void Soften(int x, int y, int openSide) {
    if (GenDice::OneIn(2)) {
        SlopeTile(x, y, FloorSlope(openSide));
    } else {
        PoundTile(x, y);
    }
}

// The block needs air below and a full block above. It is then cut on the side where its neighbour
// is missing, provided the other side and the cell above that are full, so the slope runs on from
// solid ceiling.
void BevelCeiling(int x, int y) {
    if (Main::tile(x, y + 1).active() || !GenDice::OneIn(2) || !IsFullBlock(x, y) || HasShapedNeighbour(x, y) ||
        !IsFullBlock(x, y - 1)) {
        return;
    }
    for (const int side : {1, -1}) {
        if (IsFullBlock(x - side, y) && !IsFullBlock(x + side, y) && IsFullBlock(x - side, y - 1)) {
            SlopeTile(x, y, CeilingSlope(side));
            return;
        }
    }
}

void SoftenStep(int x, int y) {
    for (const int side : {-1, 1}) {
        // This is a step one block high: open on one side with ground right below the opening, and
        // a bank with a free top on the other.
        if (!IsFullBlock(x + side, y) && IsFullBlock(x + side, y + 1) && IsFullBlock(x - side, y) &&
            !Main::tile(x - side, y - 1).active()) {
            Soften(x, y, side);
            return;
        }
    }
    // A single bump on flat ground has no side to slope towards, so it is lowered to a half block.
    if (IsFullBlock(x + 1, y + 1) && IsFullBlock(x - 1, y + 1) && !Main::tile(x + 1, y).active() &&
        !Main::tile(x - 1, y).active()) {
        PoundTile(x, y);
    }
}

void SoftenCliff(int x, int y) {
    const auto isDrop = [&](int side) {
        return IsFullBlock(x - side, y) && !Main::tile(x + side, y).active() && !Main::tile(x + side, y + 1).active();
    };
    // A drop of exactly two rows becomes a stair: ground heights y, y and y + 2 turn into y, y + 1
    // and y + 2 once this block is gone.
    for (const int side : {1, -1}) {
        if (isDrop(side) && IsFullBlock(x + side, y + 2) && !Main::tile(x - side, y - 1).active()) {
            KillTile(x, y);
            return;
        }
    }
    for (const int side : {-1, 1}) {
        if (isDrop(side) && IsFullBlock(x, y + 2)) {
            // The odds are 20 percent for removal, 16 percent (4/5 of 1/5) for a half block and 64
            // percent for a slope.
            if (GenDice::OneIn(5)) {
                KillTile(x, y);
            } else if (GenDice::OneIn(5)) {
                PoundTile(x, y);
            } else {
                SlopeTile(x, y, FloorSlope(side));
            }
            return;
        }
    }
}

void ShapeEdge(int x, int y) {
    // Two shaped blocks side by side would leave a notch, so a block next to a shaped one is left
    // as it is.
    if (HasShapedNeighbour(x, y)) {
        return;
    }
    if (IsFullBlock(x, y + 1)) {
        SoftenStep(x, y);
        // SoftenStep may have just shaped the block, and a second change would spoil that, so it
        // is tested again. The same goes for the pillar test below.
        if (IsFullBlock(x, y)) {
            SoftenCliff(x, y);
        }
    }
    if (IsFullBlock(x, y) && !Main::tile(x - 1, y).active() && !Main::tile(x + 1, y).active()) {
        KillTile(x, y);
    }
}

void FillCorner(int x, int y) {
    // At most one side can match, because the bank that one side needs is the very cell the other
    // side needs empty.
    for (const int side : {-1, 1}) {
        const int bank = Main::tile(x - side, y).type();
        if (!IsFullBlock(x - side, y) || IsAnyOf(bank, {TileID::MushroomBlock, TileID::Spikes, TileID::WoodenSpikes}) ||
            !IsFullBlock(x + side, y + 1) || Main::tile(x + side, y).active() || Main::tile(x - side, y - 1).active()) {
            continue;
        }
        // The new block takes the type of the floor under it, so the fill blends in; only a shell
        // pile bank passes on its own type.
        PlaceTile(x, y, bank == TileID::ShellPile ? bank : Main::tile(x, y + 1).type());
        Soften(x, y, side);
    }
}

void Shape(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (KeepsItsShape(tile.type())) {
        return;
    }
    // Something stands on this cell or a switch sits beside it, so its top and sides are left
    // alone and only its underside may be cut.
    if (Main::tile(x, y - 1).active() ||
        IsAnyOf(TileID::Switches, {Main::tile(x - 1, y).type(), Main::tile(x + 1, y).type()})) {
        BevelCeiling(x, y);
    } else if (IsFullBlock(x, y) && TileID::Sets::CanBeClearedDuringGeneration[tile.type()]) {
        ShapeEdge(x, y);
    } else if (!tile.active() &&
               !IsAnyOf(Main::tile(x, y + 1).type(), {TileID::SandstoneBrick, TileID::SandStoneSlab})) {
        FillCorner(x, y);
    }
    if (TileID::Sets::Conversion::Sand[tile.type()] && tile.nactive() && Main::tileSolid[tile.type()] &&
        !Main::tileSolidTop[tile.type()]) {
        Tile::SmoothSlope(x, y, false);
    }
}

void Finish(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Every cell takes a sample, but few are on the surface, and so that is tested first.
    const bool isChosen = GenDice::OneIn(2);
    if (!Main::tile(x, y - 1).active() && IsFullBlock(x, y) && isChosen && !KeepsItsShape(tile.type()) &&
        !IsAnyOf(tile.type(), {TileID::ObsidianBrick, TileID::HellstoneBrick}) &&
        !IsAnyOf(TileID::Traps, {Main::tile(x - 1, y).type(), Main::tile(x + 1, y).type()})) {
        for (const int side : {-1, 1}) {
            // The left and right cases exclude each other, since each needs a full block where the
            // other needs an empty cell.
            if (IsFullBlock(x, y + 1) && IsFullBlock(x - side, y) && !Main::tile(x + side, y).active()) {
                SlopeTile(x, y, FloorSlope(side));
            }
        }
    }
    // A slope needs a block to lean on.
    if (tile.topSlope() && !IsFullBlock(tile.slope() == FloorSlope(1) ? x - 1 : x + 1, y)) {
        SlopeTile(x, y, 0);
        PoundTile(x, y);
    }
}

} // namespace

void SmoothWorldPass(GenerationProgress& progress, const GameConfiguration&) {
    // Cracked blocks count as solid only while the two sweeps run; the last line clears the flag
    // again.
    Main::tileSolid[GenVars::crackedType] = true;
    for (int x = 20; x < Main::maxTilesX - 20; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        for (int y = 20; y < Main::maxTilesY - 20; y++) {
            Shape(x, y);
        }
    }
    // This has to be a second sweep: Shape can remove or reshape a neighbour after a cell was
    // visited, and Finish looks for slopes left without support by that.
    Cells::ForWorld(20, Finish);
    // These flags are left for later passes rather than restored: traps solid, mushroom and leaf
    // blocks not.
    Main::tileSolid[TileID::Traps] = true;
    Main::tileSolid[TileID::MushroomBlock] = false;
    Main::tileSolid[TileID::LeafBlock] = false;
    Main::tileSolid[GenVars::crackedType] = false;
}

} // namespace sod::WorldGen
