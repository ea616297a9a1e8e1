// Tidies the ground once the structures are in.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

// Sweeps the map once and repairs loose ends: beach sand gets dirt under it, desert ground is
// dried out, hanging sand gets a wall, and slopes without support are removed. The steps run in
// that order on each cell, so a later one sees what an earlier one changed. They look up to three
// cells sideways and several rows down, which the margin of 20 allows for.
void PropUpBeachSand(int x, int y) {
    if (Main::tile(x, y).bottomSlope()) {
        Main::tile(x, y).slope(0);
    }
    // The limit is rolled again on every step. Three rows are certain to be allowed, the fourth
    // passes two times in three and the fifth one time in three.
    for (int row = y + 1; row < y + GenDice::Next(4, 7); row++) {
        // Stops as soon as sand lies in this row or the two below, leaving small gaps alone.
        if (Cells::Holds(x, row, TileID::Sand, TileID::HardenedSand) ||
            Cells::Holds(x, row + 1, TileID::Sand, TileID::HardenedSand, TileID::ShellPile) ||
            Cells::Holds(x, row + 2, TileID::Sand, TileID::HardenedSand, TileID::ShellPile)) {
            return;
        }
        Cells::Put(x, row, TileID::Dirt);
        Cells::Flatten(x, row);
    }
}

void ParchDesert(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (IsAnyOf(tile.type(), {TileID::Mud, TileID::Silt, TileID::Slush, TileID::Marble, TileID::Granite})) {
        tile.type(TileID::HardenedSand);
    }
    // Down to the rock layer the desert is dried, while deeper liquid is turned into lava.
    if (y <= Main::rockLayer) {
        tile.liquid(0);
    } else if (tile.liquid() > 0) {
        Cells::FillWithLava(x, y);
    }
}

void BackHangingSand(int x, int y) {
    int wall = WallID::None;
    for (int i = x - 3; i <= x + 3; i++) {
        for (int j = y - 3; j <= y + 3; j++) {
            if (Main::tile(i, j).wall() != WallID::None) {
                wall = Main::tile(i, j).wall();
                // Leaves only the inner loop, so columns further right still overrule. The wall
                // comes from the rightmost column that has one, from its topmost walled cell. With
                // none found it stays None.
                break;
            }
        }
    }
    Main::tile(x, y + 1).wall(wall);
    if (Main::tile(x, y).wall() == WallID::None) {
        Main::tile(x, y).wall(wall);
    }
}

// Full blocks, platforms, protected types and half-brick hive are left alone. Other shaped tiles
// go if their support is missing or a trap is next to them.
void DropLooseSlope(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.blockType() == Tile::Type_Solid || tile.type() == TileID::Platforms ||
        !TileID::Sets::CanBeClearedDuringGeneration[tile.type()] || (tile.halfBrick() && tile.type() == TileID::Hive)) {
        return;
    }
    // Top slopes and half bricks rest on the tile below, while bottom slopes hang from the one
    // above.
    const int supportRow = tile.topSlope() || tile.halfBrick() ? y + 1 : y - 1;
    if (!SolidTile(x, supportRow) ||
        IsAnyOf(TileID::Traps, {Main::tile(x + 1, y).type(), Main::tile(x - 1, y).type()})) {
        tile.active(false);
    }
}

} // namespace

void QuickCleanupPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    FedBigOwls();
    // Set before the sweep because SolidTile is used in it. A slope must not count a trap or an
    // active stone block as support. This pass does not set them back.
    Main::tileSolid[TileID::Traps] = false;
    Main::tileSolid[TileID::ActiveStoneBlock] = false;
    Cells::ForWorld(20, [](int x, int y) {
        // Worked out once, before the ground below changes. Dirt put under beach sand then makes
        // the later SolidTile test fail, so propped sand gets no wall.
        const bool surfaceSand = y < Main::worldSurface && Cells::Holds(x, y, TileID::Sand);
        if (surfaceSand && oceanDepths(x, y)) {
            PropUpBeachSand(x, y);
        }
        if (IsAnyOf(Main::tile(x, y).wall(), {WallID::Sandstone, WallID::HardenedSand})) {
            ParchDesert(x, y);
        }
        if (surfaceSand && Main::tile(x, y + 1).wall() == WallID::None && !SolidTile(x, y + 1)) {
            BackHangingSand(x, y);
        }
        DropLooseSlope(x, y);
    });
}

} // namespace sod::WorldGen
