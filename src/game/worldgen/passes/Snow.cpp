// The snow biome, its slush and the ice on its pools.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

// Looks at the type alone and not at whether the cell is active, so empty cells change type too.
// None of the results is itself converted, so freezing a cell twice, as the overlapping fringe
// does, changes nothing more.
void Freeze(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.wall() == WallID::DirtUnsafe) {
        tile.wall(WallID::SnowWallUnsafe);
    }
    if (IsAnyOf(tile.type(), {TileID::Dirt, TileID::Grass, TileID::CorruptGrass, TileID::ClayBlock, TileID::Sand})) {
        tile.type(TileID::SnowBlock);
    } else if (tile.type() == TileID::Stone) {
        tile.type(TileID::IceBlock);
    }
}

// Walks the fringe's length at random: a small step each time, a wider one on top one time in
// three, a still wider one time in nine. A result outside 0 to 50 is pulled back to within a few
// cells of the end it passed.
int VaryFringe(int depth) {
    depth += GenDice::Between(-3, 3);
    if (GenDice::OneIn(3)) {
        depth += GenDice::Between(-4, 4);
        if (GenDice::OneIn(3)) {
            depth += GenDice::Between(-6, 6);
        }
    }
    if (depth < 0) {
        return GenDice::Next(3);
    }
    return depth > 50 ? 50 - GenDice::Next(3) : depth;
}

// Stops at the first cell that is dry, filled or covered. The half-brick test looks one cell
// ahead, so the ice ends one cell short of such a tile.
void FreezeAlong(int x, int y, int step) {
    for (; !Main::tile(x, y).active() && Main::tile(x, y).liquid() > 0 && Main::tile(x, y - 1).liquid() == 0 &&
           !Main::tile(x, y - 1).active() && !Main::tile(x + step, y).halfBrick();
         x += step) {
        PlaceTile(x, y, TileID::BreakableIce, true);
    }
}

/// Freezes the top of a pool that has a floor of snow or ice.
void MakeWateryIceThing(int x, int y) {
    if (Main::tile(x, y).active() || (Main::tile(x, y).lava() && !Main::remixWorld)) {
        return;
    }
    // Sinks to the first active or dry cell, whose type decides, and then climbs back. With water
    // in rows 100 to 104 over snow in row 105, y goes down to 105 and returns to 100.
    while (!Main::tile(x, y).active() && Main::tile(x, y).liquid() > 0) {
        if (++y > Main::maxTilesY - 50) {
            return;
        }
    }
    if (!IsAnyOf(Main::tile(x, y).type(), {TileID::SnowBlock, TileID::IceBlock})) {
        return;
    }
    while (Main::tile(x, y - 1).liquid() > 0) {
        if (--y <= 10) {
            return;
        }
    }
    if (!Main::tile(x, y - 1).active() && !Main::tile(x, y).active()) {
        FreezeAlong(x, y, -1);
        // Starts one cell over, because ice just placed at x would end this walk at once.
        FreezeAlong(x + 1, y, 1);
    }
}

} // namespace

void GenerateIceBiomePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Snow].Value());
    GenVars::snowTop = ToInt(Main::worldSurface);
    int fringeHeight = GenDice::Next(160, 200);
    if (remixWorldGen) {
        fringeHeight = GenDice::Next(160, 200);
    }
    const int bottom = remixWorldGen ? Main::maxTilesY - 250 : GenVars::lavaLine;
    int left = GenVars::snowOriginLeft;
    int right = GenVars::snowOriginRight;
    int depth = 10;
    // With bottom at 1000 and a fringe height of 180, rows 0 to 819 freeze from edge to edge,
    // while rows 820 to 860 hang columns of uneven length from each cell.
    for (int y = 0; y <= bottom - 140; y++) {
        progress.SetFraction(y, bottom - 140);
        left += GenDice::Between(-4, 3);
        right += GenDice::Between(-3, 4);
        if (y > 0) {
            // Averaging with the row above halves the step and keeps the edge smooth: from 500, a
            // draw of -4 gives (496 + 500) / 2 = 498.
            left = (left + GenVars::snowMinX[y - 1]) / 2;
            right = (right + GenVars::snowMaxX[y - 1]) / 2;
        }
        if (GenDice::OneIn(4)) {
            left += GenVars::dungeonSide;
            right += GenVars::dungeonSide;
        }
        // SlushPass walks these bounds later, so each row needs its entry.
        GenVars::snowMinX[y] = left;
        GenVars::snowMaxX[y] = right;
        for (int x = left; x < right; x++) {
            if (y < bottom - fringeHeight) {
                Freeze(x, y);
                continue;
            }
            depth = VaryFringe(depth);
            Cells::ForEach(x, y, x, y + depth - 1, Freeze);
        }
        GenVars::snowBottom = Max(GenVars::snowBottom, y);
    }
}

void SlushPass(GenerationProgress&, const GameConfiguration&) {
    // Mud within 3 cells of such growth stays mud, so jungle and mushroom ground beside the snow
    // keeps its soil.
    const auto isOvergrown = [](int x, int y) {
        return IsAnyOf(Main::tile(x, y).type(),
                       {TileID::JungleGrass, TileID::MushroomGrass, TileID::MushroomPlants, TileID::MushroomTrees});
    };
    for (int y = GenVars::snowTop; y < GenVars::snowBottom; y++) {
        for (int x = GenVars::snowMinX[y]; x < GenVars::snowMaxX[y]; x++) {
            const Tile tile = Main::tile(x, y);
            if (tile.type() == TileID::Stone) {
                tile.type(TileID::IceBlock);
            } else if (tile.type() == TileID::Silt ||
                       (tile.type() == TileID::Mud && !Cells::AnyAround(x, y, 3, isOvergrown))) {
                tile.type(TileID::Slush);
            }
        }
    }
}

void IcePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    FedBigOwls();
    Cells::ForEach(10, ToInt(Main::worldSurface), Main::maxTilesX - 11, Main::maxTilesY - 101, [](int x, int y) {
        if (Main::tile(x, y).liquid() > 0 && (remixWorldGen || !Main::tile(x, y).lava())) {
            MakeWateryIceThing(x, y);
        }
    });
    Main::tileSolid[TileID::LihzahrdBrick] = false;
    Main::tileSolid[TileID::BreakableIce] = false;
}

} // namespace sod::WorldGen
