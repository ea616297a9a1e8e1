// Lakes, waterfalls, and the settling of liquids and of loose sand.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Lakes.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

// Digs surface lakes, stretches hanging sand down to the ground, wets the jungle, lets liquids
// come to rest and cuts notches where water meets a rim. The functions ending in Pass are the
// generation steps and work straight on the shared tile grid, while the helpers above them judge
// one column or cell. A lake is dug and recorded only after its column, its row and the ground
// beneath have all been accepted. Some passes also switch entries of `Main::tileSolid`, and
// several of those switches outlast the pass that made them.
int RollLakeColumn() {
    const auto roll = [] {
        return GenDice::Next(GenVars::lakesBeachAvoidance, Main::maxTilesX - GenVars::lakesBeachAvoidance);
    };
    // Rolled even when the anniversary branch then ignores it. Moving it would drop a draw and so
    // change the world that a seed gives.
    int x = roll();
    if (tenthAnniversaryWorldGen && !remixWorldGen) {
        return GenDice::Next(Main::maxTilesX * 0.15, Main::maxTilesX * 0.85);
    }
    while (Cells::InBand(x, 0.45, 0.55)) {
        x = roll();
    }
    return x;
}

/// The row of a lake at the column, if the ground there is plain, level and open to the sky.
std::optional<int> FindLakeRow(int x) {
    int ground = ToInt(GenVars::worldSurfaceLow) - 20;
    while (!Main::tile(x, ground).active()) {
        if (++ground >= Main::worldSurface || Main::tile(x, ground).wall() != WallID::None) {
            return std::nullopt;
        }
    }
    if (Main::tile(x, ground).type() == TileID::Sand || Cells::AnyAround(x, ground, 50, [](int i, int j) {
            return IsAnyOf(Main::tile(i, j).type(), {TileID::Crimstone, TileID::Ebonstone});
        })) {
        return std::nullopt;
    }
    int y = ground;
    // The row sinks from the ground in the middle until the shores, 20 columns to either side, are
    // both solid. With ground at 300, shores that are first both solid at 310 give row 310, while
    // 311 is refused as too steep.
    while (!SolidTile(x - 20, y) || !SolidTile(x + 20, y)) {
        if (++y > Main::worldSurface - 50) {
            return std::nullopt;
        }
    }
    if (y - ground > 10 || Cells::Any(x - 60, y - 20, x + 60, y - 20, [](int i, int j) {
            return Main::tile(i, j).active() || Main::tile(i, j).wall() != WallID::None;
        })) {
        return std::nullopt;
    }
    return y;
}

bool TryLake() {
    const int x = RollLakeColumn();
    if (Cells::AnyColumnWithin(GenVars::LakeX, GenVars::numLakes, x, 150) ||
        Cells::AnyColumnWithin(GenVars::mCaveX, GenVars::numMCaves, x, 100) ||
        Cells::AnyColumnWithin(GenVars::tunnelX, GenVars::numTunnels, x, 100)) {
        return false;
    }
    const std::optional<int> y = FindLakeRow(x);
    if (!y) {
        return false;
    }
    int solid = 0;
    Cells::ForEach(x - 60, *y, x + 60, *y + 120, [&](int i, int j) { solid += ToInt(SolidTile(i, j)); });
    // The box holds 121 * 121 = 14641 cells, so at least 11713 must be solid. That keeps a lake
    // off ground riddled with caves.
    if (solid < 121 * 121 * 0.8 || Rectangle(x - 8, *y - 8, 16, 16).Intersects(GenVars::UndergroundDesertLocation)) {
        return false;
    }
    SonOfLakinater(x, *y);
    // Later tries measure their distance from this entry. The slot is not checked here:
    // `LakesPass` starts a lake only while the count is below `maxLakes - 1`.
    GenVars::LakeX[GenVars::numLakes++] = x;
    return true;
}

/// False for most of the world, and so the first thing to ask of a cell.
bool IsWetBeside(int x, int y, int distance) {
    return Main::tile(x - distance, y).liquid() > 0 || Main::tile(x + distance, y).liquid() > 0;
}

void NotchRim(int x, int y) {
    if (!IsWetBeside(x, y, 1) || !SolidTile(x, y) || Main::tile(x - 1, y).active() || Main::tile(x + 1, y).active() ||
        !SolidTile(x, y + 1)) {
        return;
    }
    const int up = GenDice::Next(8, 20);
    const int down = GenDice::Next(8, 20);
    // Any half block within the random reach above or below forbids a new one, which keeps the
    // notches of one column apart.
    const bool alone = !Cells::Any(x, y - up, x, y + down, [](int i, int j) { return Main::tile(i, j).halfBrick(); });
    if ((!IsAnyOf(Main::tile(x, y).type(), {TileID::ObsidianBrick, TileID::HellstoneBrick}) || GenDice::OneIn(10)) &&
        alone) {
        PoundTile(x, y);
    }
}

void WidenNotch(int x, int y) {
    if (!IsWetBeside(x, y, 2) || IsAnyOf(Main::tile(x, y).type(), {TileID::Spikes, TileID::WoodenSpikes}) ||
        !SolidTile(x, y) || !SolidTile(x, y + 1)) {
        return;
    }
    // For side -1 at x = 50, water must lie at 48, a half block at 49, and 51 must not be solid.
    // The half blocks come from `NotchRim`, so that pass over the world has to be finished first.
    for (const int side : {-1, 1}) {
        if (Main::tile(x + side, y).halfBrick() && !SolidTile(x - side, y) &&
            Main::tile(x + 2 * side, y).liquid() > 0) {
            PoundTile(x, y);
        }
    }
}

/// Lets the liquids that `WaterCheck` has woken flow until they lie still.
void RunLiquids(GenerationProgress* progress) {
    const ScopedValue fast(Liquid::quickSettle, true);
    const auto waiting = [] { return Liquid::numLiquid + LiquidBuffer::numLiquidBuffer; };
    int total = waiting();
    double best = 0;
    // The budget ends a flow that never calms: 1000 waiting liquids allow 5000 updates. When
    // nothing waits it is 0, so the division by `total` is never reached with zero.
    for (int budget = total * 5; Liquid::numLiquid > 0 && budget > 0; budget--) {
        // Only ever rises, so liquids woken on the way cannot pull the bar back. With 400 of 1000
        // still waiting it is 0.6, which shows as 0.53.
        best = Max(best, ToDouble(total - waiting()) / total);
        total = Max(total, waiting());
        if (progress != nullptr) {
            progress->Set(best / 3 + 0.33);
        }
        Liquid::UpdateLiquid();
    }
}

} // namespace

void LakesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Lakes].Value());
    const int count = GenDice::Next(Cells::WidthScale() * 3, Cells::WidthScale() * 6);
    for (int i = 0; i < count && GenVars::numLakes < GenVars::maxLakes - 1; i++) {
        progress.SetFraction(i, count);
        GenDice::Retry(Main::maxTilesX / 4, TryLake);
    }
}

void GravitatingSandPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::GravitatingSand].Value());
    for (int x = 0; x < Main::maxTilesX; x++) {
        progress.SetFraction(x, Main::maxTilesX - 1);
        int below = 0;
        // Going upwards, `below` is already the nearest solid row underneath. It starts at 0, so
        // the lowest solid tile of a column never counts as hanging.
        for (int y = Main::maxTilesY - 1; y > 0; y--) {
            if (!SolidOrSlopedTile(x, y)) {
                continue;
            }
            const int type = Main::tile(x, y).type();
            if (below > y + 1 && y < ToInt(Main::worldSurface) && TileID::Sets::Falling[type]) {
                // The sand is stretched, not moved: a grain at row 200 over ground at 205 fills
                // rows 200 to 204.
                for (int row = y; row < below; row++) {
                    Main::tile(x, row).ResetToType(type);
                }
            }
            below = y;
        }
    }
}

void WetJunglePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    for (int x = 0; x < Main::maxTilesX; x++) {
        const int y = Cells::Ground(x, ToInt(GenVars::worldSurfaceLow), Main::worldSurface - 1);
        if (y < Main::worldSurface - 1 && Main::tile(x, y).type() == TileID::JungleGrass) {
            Main::tile(x, y - 1).liquid(255);
            Main::tile(x, y - 2).liquid(255);
        }
    }
}

void SettleLiquidsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::RestingLiquids].Value());
    FedBigOwls();
    Liquid::worldGenTilesIgnoreWater(true);
    Liquid::QuickWater(3);
    WaterCheck();
    const auto isAtRest = [] { return Liquid::numLiquid == 0; };
    // A cycle ends the loop early only if the liquids were at rest both before and after it.
    for (int cycle = 0; cycle < 10; cycle++) {
        const bool wasAtRest = isAtRest();
        // Only the first cycle reports from within, between 0.33 and 0.66, as a later one would
        // throw the bar back. After that, cycle 0 sets about 0.693 and cycle 9 about 0.993.
        RunLiquids(cycle == 0 ? &progress : nullptr);
        WaterCheck();
        if (wasAtRest && isAtRest()) {
            // Further checks would find the same.
            break;
        }
        progress.Set((cycle + 1) * 0.1 / 3 + 0.66);
    }
    Liquid::worldGenTilesIgnoreWater(false);
    Main::tileSolid[TileID::RollingCactus] = false;
}

void SettleLiquidsAgainPass(GenerationProgress& progress, const GameConfiguration& configuration) {
    if (getGoodWorldGen) {
        // Stays solid after this pass, until `RunPasses` puts the whole table back.
        Main::tileSolid[TileID::Obsidian] = true;
    }
    SettleLiquidsPass(progress, configuration);
}

void RemoveWaterFromSandPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    // The outer 400 columns on each side are left alone, so the sea keeps its water above the
    // sand.
    for (int x = 400; x < Main::maxTilesX - 400; x++) {
        const int ground = Cells::Ground(x, 100, Main::worldSurface - 1);
        if (ground < Main::worldSurface - 1 &&
            IsAnyOf(Main::tile(x, ground).type(), {TileID::Sand, TileID::SandstoneBrick, TileID::Sandstone,
                                                   TileID::HardenedSand, TileID::DesertFossil, TileID::FossilOre})) {
            for (int y = 100; y < ground; y++) {
                Main::tile(x, y).liquid(0);
            }
        }
    }
    Main::tileSolid[TileID::LeafBlock] = true;
}

void WaterfallsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Waterfalls].Value());
    Main::tileSolid[TileID::LivingWood] = false;
    // The margin of 20 keeps every neighbour that the two helpers read inside the world, including
    // the search of `NotchRim` up and down the column.
    for (int x = 20; x < Main::maxTilesX - 20; x++) {
        progress.SetFraction(x, 2 * Main::maxTilesX);
        Cells::ForEach(x, 20, x, Main::maxTilesY - 21, NotchRim);
    }
    for (int x = 20; x < Main::maxTilesX - 20; x++) {
        progress.SetFraction(Main::maxTilesX + x, 2 * Main::maxTilesX);
        Cells::ForEach(x, 20, x, Main::maxTilesY - 21, WidenNotch);
    }
    Main::tileSolid[TileID::LivingWood] = true;
}

} // namespace sod::WorldGen
