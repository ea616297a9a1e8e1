// Stone, dirt, clay, mud, silt, ores and gems, scattered through the layers.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/SurfacePatches.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

/// Rows, or sizes, from `low` up to but not including `bound`.
struct Span {
    // Accepts whole or fractional layer heights and converts both, so callers can pass them
    // unchanged.
    Span(Number auto from, Number auto to) : low(ToInt(from)), bound(ToInt(to)) {}

    // The bound is left out: {4, 15} rolls 4 to 14. Callers add 1 to a layer height where that row
    // should be included.
    int Roll() const { return GenDice::Next(low, bound); }

    int low;
    int bound;
};

// Returns the runner without starting it, so a caller can still set options, as DirtToMudPass
// does. The braces fix the order of the draws: column, row, strength, steps.
Runner RollBlob(Span rows, Span strength, Span steps, int type) {
    return {GenDice::Next(Main::maxTilesX), rows.Roll(), strength.Roll(), steps.Roll(), type};
}

void Scatter(double count, Span rows, Span strength, Span steps, int type) {
    // Comparing with a fractional count rounds up: 7.2 makes 8 blobs. Callers that want rounding
    // down pass PerArea instead.
    for (int i = 0; i < count; i++) {
        RollBlob(rows, strength, steps, type).Run();
    }
}

/// A count for a density per cell, rounded down.
int PerArea(double density) {
    // With 5,040,000 cells, 0.00002 gives 100.8 and so 100.
    return ToInt(Cells::WorldArea() * density);
}

void ScatterSilt(double density, Span strength, Span steps) {
    for (int i = 0; i < PerArea(density); i++) {
        const int x = GenDice::Next(Main::maxTilesX);
        int y = GenDice::Next(GenVars::rockLayerHigh, Main::maxTilesY);
        // Replaces the first row with one between the surface and the rock layer. The first draw
        // is still used up.
        if (remixWorldGen) {
            y = GenDice::Next(Main::worldSurface, Main::rockLayer);
        }
        // Sites with desert walls are skipped and not redrawn, so desert worlds end up with
        // slightly less silt.
        if (!IsAnyOf(Main::tile(x, y).wall(), {WallID::Sandstone, WallID::HardenedSand})) {
            Runner{x, y, strength.Roll(), steps.Roll(), TileID::Silt}.Run();
        }
    }
}

// One band of ore: blobs per cell of world area, the rows where they start, and the ranges for
// their size and length.
struct Veins {
    double density;
    Span rows;
    Span strength;
    Span steps;
};

/// The drunk world has both ores of each tier.
void ScatterTier(int& ore, int usual, int other, std::initializer_list<Veins> bands) {
    for (const Veins& band : bands) {
        for (int i = 0; i < PerArea(band.density); i++) {
            if (drunkWorldGen) {
                // `ore` refers to the caller's world setting, so each roll overwrites it and the
                // last one remains there after the pass. In other worlds the value already set is
                // used, and `usual` and `other` are ignored.
                ore = GenDice::OneIn(2) ? usual : other;
            }
            RollBlob(band.rows, band.strength, band.steps, ore).Run();
        }
    }
}

// Smooths steep sand by moving grains one column towards `step`. Columns inside the underground
// desert are left alone.
void SlideSand(int x, int step) {
    const Rectangle desert = GenVars::UndergroundDesertLocation;
    if (x > desert.X && x < desert.Right()) {
        return;
    }
    const auto isSand = [x](int y) { return Main::tile(x, y).active() && Main::tileSand[Main::tile(x, y).type()]; };
    for (int y = 10; y < Main::maxTilesY - 10; y++) {
        // Only a drop of two open cells beside two stacked sand cells counts as steep, so single
        // steps stay.
        if (isSand(y) && isSand(y + 1) && !Main::tile(x + step, y).active() && !Main::tile(x + step, y + 1).active()) {
            Main::tile(x, y).active(false);
            // The type is read after the cell was switched off, which relies on that leaving the
            // type in place. The grain lands on top of the neighbour's ground: ground at row 205
            // puts it at 204.
            Cells::Put(x + step, Cells::Ground(x + step, y + 1, Main::maxTilesY) - 1, Main::tile(x, y).type());
        }
    }
}

/// Tries to place a patch on the surface, away from the middle and from the ore patches. Returns its column.
std::optional<int> TryPatch(double middleShare, int spacing, bool (*place)(int, int)) {
    // A width of 4200 allows 10 tries. A column too close to an ore patch uses one up, and so does
    // a refusal by `place`.
    for (int attempt = 0; attempt < Main::maxTilesX / 420; attempt++) {
        int x = 0;
        do {
            // With a share of 0.48 and a width of 4200, columns 2016 to 2184 are drawn again.
            x = GenDice::Next(beachDistance, Main::maxTilesX - beachDistance);
        } while (x >= Main::maxTilesX * middleShare && x <= Main::maxTilesX * (1 - middleShare));
        const int y = GenDice::Next(GenVars::worldSurfaceLow, GenVars::worldSurface);
        // The spacing test comes first, because `place` changes the world when it succeeds.
        if (!Cells::AnyColumnWithin(GenVars::orePatchX, GenVars::numOrePatch, x, spacing) && place(x, y)) {
            return x;
        }
    }
    return std::nullopt;
}

} // namespace

void RocksInDirtPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::StonesInDirt].Value());
    // The three steps work downwards from the sky to the rock, and the last is by far the densest:
    // 0.0045 per cell against 0.00015 here, but with smaller blobs.
    Scatter(Cells::WorldArea() * 0.00015, {0, GenVars::worldSurfaceLow + 1}, {4, 15}, {5, 40}, TileID::Stone);
    progress.Set(0.34);
    const Span hills(GenVars::worldSurfaceLow, GenVars::worldSurfaceHigh + 1);
    for (int i = 0; i < Cells::WorldArea() * 0.0002; i++) {
        const int x = GenDice::Next(Main::maxTilesX);
        int y = hills.Roll();
        // An empty cell ten rows up suggests the site is in the air or just under the surface. The
        // row is drawn once more and then kept without another test.
        if (!Main::tile(x, y - 10).active()) {
            y = hills.Roll();
        }
        Runner{x, y, GenDice::Next(4, 10), GenDice::Next(5, 30), TileID::Stone}.Run();
    }
    progress.Set(0.67);
    Scatter(Cells::WorldArea() * 0.0045, {GenVars::worldSurfaceHigh, GenVars::rockLayerHigh + 1}, {2, 7}, {2, 23},
            TileID::Stone);
}

void DirtInRocksPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::DirtInStone].Value());
    const double count = Cells::WorldArea() * 0.005;
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        RollBlob({GenVars::rockLayerLow, Main::maxTilesY}, {2, 6}, {2, 40}, TileID::Dirt).Run();
    }
    if (!remixWorldGen) {
        return;
    }
    // Swaps dirt and stone from the surface down in a remix. This has to follow the scattering so
    // that the new dirt blobs are swapped as well, and it visits each cell once, so nothing is
    // swapped back.
    for (int x = 0; x < Main::maxTilesX; x++) {
        // The start shifts a little from column to column, which keeps the border from being a
        // straight line.
        for (int y = ToInt(Main::worldSurface) + GenDice::Between(-1, 2); y < Main::maxTilesY; y++) {
            if (Cells::Holds(x, y, TileID::Dirt, TileID::Stone)) {
                Main::tile(x, y).type(Main::tile(x, y).type() == TileID::Dirt ? TileID::Stone : TileID::Dirt);
            }
        }
    }
}

void ClayPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Clay].Value());
    Scatter(PerArea(0.00002), {0, GenVars::worldSurfaceLow}, {4, 14}, {10, 50}, TileID::ClayBlock);
    progress.Set(0.25);
    // A remix replaces the two middle bands with a single deeper and denser one, from 25 rows
    // above the rock layer.
    if (remixWorldGen) {
        Scatter(PerArea(0.00007), {GenVars::rockLayer - 25, Main::maxTilesY - 350}, {8, 15}, {5, 50},
                TileID::ClayBlock);
    } else {
        Scatter(PerArea(0.00005), {GenVars::worldSurfaceLow, GenVars::worldSurfaceHigh + 1}, {8, 14}, {15, 45},
                TileID::ClayBlock);
        progress.Set(0.5);
        Scatter(PerArea(0.00002), {GenVars::worldSurfaceHigh, GenVars::rockLayerHigh + 1}, {8, 15}, {5, 50},
                TileID::ClayBlock);
    }
    progress.Set(0.75);
    // Turns clay in the top five rows of ground back into dirt: ground at row 300 clears 300 to
    // 304. It must come after all the clay is scattered, or later blobs could reach the surface
    // again.
    for (int x = 5; x < Main::maxTilesX - 5; x++) {
        const int ground = Cells::Ground(x, 1, Main::worldSurface - 1);
        // A column with no ground above the limit is skipped.
        for (int y = ground; y < ground + 5 && ground < Main::worldSurface - 1; y++) {
            if (Main::tile(x, y).type() == TileID::ClayBlock) {
                Main::tile(x, y).type(TileID::Dirt);
            }
        }
    }
}

void DirtToMudPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Mud].Value());
    const double count = Cells::WorldArea() * 0.001;
    // A remix puts the mud between the surface and the low rock mark, where other worlds have it
    // from that mark to the bottom.
    const Span rows =
        remixWorldGen ? Span(Main::worldSurface, GenVars::rockLayerLow) : Span(GenVars::rockLayerLow, Main::maxTilesY);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        RollBlob(rows, {2, 6}, {2, 40}, TileID::Mud).Sparing(TileID::Sand).Run();
    }
}

void SiltPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Silt].Value());
    // First few but large blobs, then five times as many small ones.
    ScatterSilt(0.0001, {5, 12}, {15, 50});
    ScatterSilt(0.0005, {2, 5}, {2, 5});
}

void ShiniesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Ores].Value());
    const Span hills(GenVars::worldSurfaceLow, GenVars::worldSurfaceHigh);
    const Span soil(GenVars::worldSurfaceHigh, GenVars::rockLayerHigh);
    const Span caverns(GenVars::rockLayerLow, Main::maxTilesY);
    // Only silver, gold and the evil ore use these rows. Copper and iron keep to the caverns even
    // in a remix.
    const Span depths = remixWorldGen ? Span(Main::worldSurface, Main::rockLayer) : caverns;
    ScatterTier(GenVars::copper, TileID::Copper, TileID::Tin,
                {{0.00006, hills, {3, 6}, {2, 6}}, {0.00008, soil, {3, 7}, {3, 7}}, {0.0002, caverns, {4, 9}, {4, 8}}});
    ScatterTier(GenVars::iron, TileID::Iron, TileID::Lead,
                {{0.00003, hills, {3, 7}, {2, 5}}, {0.00008, soil, {3, 6}, {3, 6}}, {0.0002, caverns, {4, 9}, {4, 8}}});
    // The last band lies above the low surface mark, so this tier also appears in high ground.
    // Gold has a similar band that ends 20 rows higher.
    ScatterTier(GenVars::silver, TileID::Silver, TileID::Tungsten,
                {{0.000026, remixWorldGen ? Span(Main::rockLayer - 100, Main::maxTilesY - 250) : soil, {3, 6}, {3, 6}},
                 {0.00015, depths, {4, 9}, {4, 8}},
                 {0.00017, {0, GenVars::worldSurfaceLow}, {4, 9}, {4, 8}}});
    ScatterTier(GenVars::gold, TileID::Gold, TileID::Platinum,
                {{0.00012, depths, {4, 8}, {4, 8}}, {0.00012, {0, GenVars::worldSurfaceLow - 20}, {4, 8}, {4, 8}}});
    // The drunk world gets half a share of both evil ores here, on top of the full share of its
    // own below. For 5,040,000 cells outside a remix that is 56 of each, then 113 more of one.
    if (drunkWorldGen) {
        for (const int ore : {TileID::Crimtane, TileID::Demonite}) {
            Scatter(PerArea(0.0000225 * 0.5), {Main::rockLayer, Main::maxTilesY}, {3, 6}, {4, 8}, ore);
        }
    }
    Scatter(PerArea(remixWorldGen ? 0.0000425 : 0.0000225),
            remixWorldGen ? depths : Span(Main::rockLayer, Main::maxTilesY), {3, 6}, {4, 8},
            crimson ? TileID::Crimtane : TileID::Demonite);
}

void GemsPass(GenerationProgress& progress, const GameConfiguration&) {
    static constexpr std::pair<int, double> kAbundance[] = {{TileID::Sapphire, 0.3}, {TileID::Ruby, 0.1},
                                                            {TileID::Emerald, 0.25}, {TileID::Topaz, 0.45},
                                                            {TileID::Amethyst, 0.5}, {TileID::Diamond, 0.05}};
    progress.SetMessage(Lang::gen[GenText::Gems].Value());
    // This changes a shared tile property, and the pass does not set it back.
    Main::tileSolid[TileID::RollingCactus] = false;
    for (const auto& [type, abundance] : kAbundance) {
        // The fraction works only while the six gem ids follow one another, starting with
        // sapphire: they then give 0/6 to 5/6.
        progress.SetFraction(type - TileID::Sapphire, 6);
        // A width of 4200 gives about 420 amethyst veins but only about 42 of diamond.
        for (int i = 0; i < abundance * Main::maxTilesX * 0.2; i++) {
            GenDice::Retry(GenDice::kManyTries, [&] {
                const Point site{GenDice::Next(Main::maxTilesX), GenDice::Next(Main::worldSurface, Main::maxTilesY)};
                // False makes Retry draw another site, so each vein starts at a cell of type
                // stone.
                if (Main::tile(site.X, site.Y).type() != TileID::Stone) {
                    return false;
                }
                Runner{site.X, site.Y, GenDice::Next(2, 6), GenDice::Next(3, 7), type}.Run();
                return true;
            });
        }
    }
    // Sweeps in the direction of the slide, so sand pushed into the next column can move on when
    // that column's turn comes. The second sweep does the same to the left.
    for (int x = 5; x < Main::maxTilesX - 5; x++) {
        SlideSand(x, 1);
    }
    for (int x = Main::maxTilesX - 5; x > 5; x--) {
        SlideSand(x, -1);
    }
}

void SurfaceOreAndStonePass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    // Multiplying before dividing keeps whole numbers exact: a width of 4200 draws 5 to 9 patches.
    const int orePatches = GenDice::Next(Main::maxTilesX * 5 / 4200, Main::maxTilesX * 10 / 4200);
    for (int i = 0; i < orePatches; i++) {
        // The patch is tried first and recorded only while the list has room, so the limit stops
        // the recording and not the patches. The recorded columns keep later patches at a
        // distance.
        if (const auto x = TryPatch(0.48, 200, OrePatch); x && GenVars::numOrePatch < GenVars::maxOrePatch - 1) {
            GenVars::orePatchX[GenVars::numOrePatch++] = *x;
        }
    }
    // Comes after the ore patches, because these keep 100 columns away from the recorded ones.
    // Stone patches are not recorded, so they may lie close to each other.
    const int stonePatches = GenDice::Next(1, Main::maxTilesX * 7 / 4200);
    for (int i = 0; i < stonePatches; i++) {
        TryPatch(0.47, 100, StonePatch);
    }
}

} // namespace sod::WorldGen
