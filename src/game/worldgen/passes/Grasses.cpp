// Grass on the surface and in the jungle's caves.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/growth/Grass.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

// Plants one cell of grass where all the side neighbours are dirt, whatever the cell itself held.
// Otherwise the try is simply lost.
void SeedGrass(double top, double bottom) {
    const int x = GenDice::Next(1, Main::maxTilesX - 1);
    const int y = Min(GenDice::Next(top, bottom), Main::maxTilesY - 2);
    if (std::ranges::all_of(Cells::kSides,
                            [&](Point step) { return Cells::Holds(x + step.X, y + step.Y, TileID::Dirt); })) {
        Cells::Put(x, y, TileID::Grass);
    }
}

/// Stone, clay and ore that lie under the open sky become the soil around them.
void WeatherOutcrop(int x, int y) {
    int soil = TileID::Dirt;
    bool open = false;
    Cells::ForEach(x - 3, y - 3, x + 3, y + 3, [&](int i, int j) {
        // A later match replaces an earlier one, but once sand is found it stays.
        if (soil != TileID::Sand &&
            Cells::Holds(i, j, TileID::Sand, TileID::Mud, TileID::JungleGrass, TileID::SnowBlock, TileID::IceBlock,
                         TileID::CrimsonGrass, TileID::CorruptGrass)) {
            soil = Main::tile(i, j).type();
        }
        // One empty cell without a wall, higher than this block and at most three columns and rows
        // away, is enough to count as open sky.
        open |= j < y && !Main::tile(i, j).active() && Main::tile(i, j).wall() == WallID::None;
    });
    if (!open) {
        return;
    }
    // Within the jungle's columns the choice depends on the cell above: mud if it is covered,
    // jungle grass if it is bare. Outside them the soil is used as found.
    if (IsAnyOf(soil, {TileID::Mud, TileID::JungleGrass}) && x >= GenVars::jungleMinX && x <= GenVars::jungleMaxX) {
        soil = Main::tile(x, y - 1).active() ? TileID::Mud : TileID::JungleGrass;
    } else if (IsAnyOf(soil, {TileID::CrimsonGrass, TileID::CorruptGrass}) && Main::tile(x, y - 1).active()) {
        // Evil grass under another block would have no air above it, so plain dirt is used
        // instead.
        soil = TileID::Dirt;
    }
    Main::tile(x, y).type(soil);
}

// Dirt touching jungle grass joins the jungle, and stone, clay and ore are left to WeatherOutcrop.
// A cell that becomes jungle grass passes it on in turn if the scan reaches it later.
void ReworkSurface(int x, int y) {
    if (Cells::Holds(x, y, TileID::JungleGrass)) {
        Cells::ForEach(x - 1, y - 1, x + 1, y + 1, [](int i, int j) {
            if (Cells::Holds(i, j, TileID::Dirt)) {
                Main::tile(i, j).type(Main::tile(i, j - 1).active() ? TileID::Mud : TileID::JungleGrass);
            }
        });
    } else if (Cells::Holds(x, y, TileID::Stone, TileID::ClayBlock) ||
               (Main::tile(x, y).active() && TileID::Sets::Ore[Main::tile(x, y).type()])) {
        WeatherOutcrop(x, y);
    }
}

// Follows a column down and grasses dirt that lies under open air. Air without a wall opens the
// column and a block closes it, so in a run of air, dirt, dirt, air, dirt the first and last dirt
// are grassed.
void GrassColumn(int x) {
    bool open = true;
    for (int y = 0; y < Main::worldSurface - 1; y++) {
        if (!Main::tile(x, y).active()) {
            // Air in front of a wall does not open the column, but does not close it either.
            open |= Main::tile(x, y).wall() == WallID::None;
            continue;
        }
        if (open && Main::tile(x, y).type() == TileID::Dirt) {
            grassSpread = 0;
            SpreadGrass(x, y, TileID::Dirt, TileID::Grass, true);
        }
        // Below this height the first block met ends the column, so caves further down get no
        // grass from here.
        if (y > GenVars::worldSurfaceHigh) {
            return;
        }
        open = false;
    }
}

/// The inverted world is green below and evil above and at its edges.
void GrassInvertedWorld() {
    for (int x = 5; x < Main::maxTilesX - 5; x++) {
        for (int y = ToInt(GenVars::rockLayerLow) + GenDice::Next(-1, 2); y < Main::maxTilesY - 200; y++) {
            if (Cells::Holds(x, y, TileID::Dirt) && Cells::IsExposed(x, y)) {
                Main::tile(x, y).type(TileID::Grass);
            }
        }
    }
    // A second sweep, so that the grass is complete before sunflowers are set on about one bare
    // cell in twenty.
    for (int x = 5; x < Main::maxTilesX - 5; x++) {
        for (int y = ToInt(GenVars::rockLayerLow) + GenDice::Next(-1, 2); y < Main::maxTilesY - 200; y++) {
            if (Main::tile(x, y).type() == TileID::Grass && !Main::tile(x, y - 1).active() && GenDice::OneIn(20)) {
                PlaceTile(x, y - 1, TileID::Sunflower, true);
            }
        }
    }
    Cells::ForWorld(10, [](int x, int y) {
        // The small rolls fray the borders. At a width of 4200 the evil takes about 600 columns on
        // both sides, besides all that lies above the surface level.
        if (Main::worldSurface + GenDice::Next(3) > y || x < Main::maxTilesX / 7 + GenDice::Next(3) ||
            x >= Main::maxTilesX - Main::maxTilesX / 7 - GenDice::Next(3)) {
            ConvertToLocalEvil(x, y);
            Main::tile(x, y).color(PaintID::None);
            Main::tile(x, y).wallColor(PaintID::None);
        }
    });
    // Hive counts as solid just while the water settles, so the liquid treats it as a barrier, and
    // is switched back afterwards.
    Main::tileSolid[TileID::Hive] = true;
    Liquid::QuickWater(-2);
    // Comes after the settling, which could otherwise let liquid run back into this middle
    // stretch.
    Cells::ForEach(ToInt(Main::maxTilesX * 0.31), Main::maxTilesY - 200, ToInt(Main::maxTilesX * 0.69) + 14,
                   Main::maxTilesY - 136, [](int x, int y) { Main::tile(x, y).liquid(0); });
    Main::tileSolid[TileID::Hive] = false;
    Main::tileSolid[TileID::RollingCactus] = false;
}

} // namespace

void GrassPass(GenerationProgress& progress, const GameConfiguration&) {
    // An area of 5,040,000 cells gives about 10,080 rounds, each with one try in the uneven
    // surface layer and one above it.
    const double count = Cells::WorldArea() * 0.002;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        SeedGrass(GenVars::worldSurfaceLow, GenVars::worldSurfaceHigh);
        SeedGrass(0, GenVars::worldSurfaceLow);
    }
}

void MudCavesToGrassPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::JungleCaves].Value());
    FedBigOwls();
    for (int x = 0; x < Main::maxTilesX; x++) {
        progress.Set(0.2 * x / Main::maxTilesX);
        for (int y = 0; y < Main::maxTilesY; y++) {
            if (Cells::Holds(x, y, TileID::Mud)) {
                // Each mud cell starts its own spread, so the shared counter is cleared every
                // time.
                grassSpread = 0;
                SpreadGrass(x, y, TileID::Mud, TileID::JungleGrass, true);
            }
        }
    }
    // The clump scan follows the spreading and keeps its tallies in shared state, which must start
    // from zero here.
    SmallConsecutivesFound = SmallConsecutivesEliminated = 0;
    for (int x = 10; x < Main::maxTilesX - 10; x++) {
        ScanTileColumnAndRemoveClumps(x);
        progress.Set(0.2 + 0.8 * (x - 10) / (Main::maxTilesX - 20));
    }
}

void SpreadingGrassPass(GenerationProgress& progress, const GameConfiguration&) {
    // The flag alone skips the pass, message included; together with a remix world the pass still
    // runs.
    if (fedBigOwls && !remixWorldGen) {
        return;
    }
    progress.SetMessage(Lang::gen[GenText::Grass].Value());
    // Runs before the columns are grassed because it can turn stone, clay and ore into dirt, which
    // GrassColumn can then cover.
    Cells::ForEach(50, 50, Main::maxTilesX - 51, ToInt(Main::worldSurface), ReworkSurface);
    for (int x = 10; x < Main::maxTilesX - 10; x++) {
        GrassColumn(x);
    }
    if (remixWorldGen) {
        GrassInvertedWorld();
    }
}

} // namespace sod::WorldGen
