// Dunes, beach sand, buried sand and the underground desert.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/DesertBiome.h"
#include "game/worldgen/biomes/DunesBiome.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"
#include "game/worldgen/pipeline/WorldGenRange.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

namespace {

// There is no bounds check. DunesPass sizes both lists and has to run before the beaches are made,
// and the two lists share one index, so they must grow together.
void NotePyramidSite(int x, int y) {
    GenVars::PyrX[GenVars::numPyr] = x;
    GenVars::PyrY[GenVars::numPyr] = y;
    GenVars::numPyr++;
}

/// Keeps away from the middle, and for as long as there is hope from the jungle and the snow.
Point FindDuneSite() {
    // The wishes are dropped one by one so that the loop can end: the jungle stops counting once
    // attempt reaches maxTilesX, the snow at twice that. The distance of 300 columns from the
    // middle is never given up.
    for (int attempt = 1;; attempt++) {
        const Point site = RandomWorldPoint(0, 500, 0, 500);
        const bool nearJungle =
            Abs(site.X - GenVars::jungleOriginX) < ToInt(Cells::WidthScale() * 600) && attempt < Main::maxTilesX;
        const bool nearSnow = site.X > GenVars::snowOriginLeft - 300 && site.X < GenVars::snowOriginRight + 300 &&
                              attempt < 2 * Main::maxTilesX;
        if (Abs(site.X - Main::maxTilesX / 2) >= 300 && !nearJungle && !nearSnow) {
            return site;
        }
    }
}

/// The values are unused, but the worlds of known seeds depend on the draws.
void SkipBeachDraws(int count) {
    // The number of draws is itself random here, because columns in the middle band are rolled
    // again until one falls outside it.
    while (Cells::InBand(GenDice::Next(Main::maxTilesX), 0.4, 0.6)) {
    }
    for (int i = 0; i < count; i++) {
        genRand().Next();
    }
}

// The sand is a bowl: its depth grows by one row per column from either end until depthLimit caps
// it. From 0 to 300 with a limit of 70, column 20 gets 20 to 24 rows and column 150 gets 70 to 74.
void SandBeach(int left, int right) {
    int depthLimit = GenDice::Next(50, 100);
    const double lowestGround = (Main::worldSurface + Main::rockLayer) / 2;
    for (int x = left; x < right; x++) {
        // About two columns in three of those that pass this coin move the limit by one row, so
        // the bottom of the sand wanders gently instead of jumping.
        if (GenDice::OneIn(2)) {
            depthLimit = Clamp(depthLimit + GenDice::Between(-1, 1), 50, 200);
        }
        const int ground = Cells::Ground(x, 0, lowestGround);
        // No ground was found above the midpoint between surface and rock layer, so this column
        // gets no sand and cannot become a pyramid site.
        if (ground >= lowestGround) {
            continue;
        }
        // Only the middle column qualifies, so a beach adds at most one site.
        if (x == (left + right) / 2 && GenDice::OneIn(6)) {
            NotePyramidSite(x, ground);
        }
        const int depth = Min(right - x, x - left, depthLimit) + GenDice::Next(5);
        for (int y = ground; y < ground + depth; y++) {
            // Both margins are drawn anew for every cell, which frays the edges. Cells five or
            // more columns inside always pass.
            if (left + GenDice::Next(5) < x && x < right - GenDice::Next(5)) {
                Main::tile(x, y).type(TileID::Sand);
            }
        }
    }
}

// The first guess lies across the middle from the dungeon. A set of failed attempts flips the
// side, and the loop has no other way out than a desert that was placed.
void PlaceDesert() {
    const int half = Main::maxTilesX / 2;
    const int gap = Main::maxTilesX / 16;
    int side = GenVars::dungeonSide;
    // In a world 4200 wide, half is 2100 and gap 262, so the first column lies 262 to 524 away
    // from the middle.
    int x = half - side * (GenDice::Next(half) / 8 + gap);
    auto desert = Deref(GenVars::configuration).CreateBiome<DesertBiome>();
    // It may take thousands of attempts, which change nothing.
    desert.Ground = SurfaceMap::FromArea(0, Main::maxTilesX);
    for (int failedSets = 1;; failedSets++) {
        for (int attempt = 0; attempt <= Main::maxTilesX / 4; attempt++) {
            if (desert.Place({x, ToInt(GenVars::worldSurfaceHigh) + 25}, Deref(GenVars::structures))) {
                return;
            }
            // The last term widens the search as attempts fail: at attempt 120 it adds 0 to 9
            // columns, at attempt 600 up to 49.
            const int spread = GenDice::Next(half) / 2;
            x = half - side * (gap + spread + GenDice::Next(attempt / 12));
        }
        side = -side;
        // The check is dropped only after both sides have failed once, and the flag keeps its last
        // value when the method returns.
        GenVars::skipDesertTileCheck = failedSets >= 2;
    }
}

// Only cells with no solid tile above them start a column, so this turns the floors of caves to
// sand and leaves their walls and ceilings alone.
void LoosenDesertFloors() {
    for (int x = 50; x < Main::maxTilesX - 50; x++) {
        for (int y = ToInt(Main::rockLayer) + GenDice::Between(-1, 1); y < Main::maxTilesY - 50; y++) {
            if (!IsAnyOf(Main::tile(x, y).type(), {TileID::Sandstone, TileID::HardenedSand, TileID::Sand}) ||
                SolidTile(x, y - 1)) {
                continue;
            }
            // The limit of 4 to 6 rows is drawn again for each row. The cell below must be active,
            // so the lowest block over a cavity stays stone and holds the loose sand up.
            for (int row = y; row < y + GenDice::Between(4, 6) && Main::tile(x, row + 1).active() &&
                              IsAnyOf(Main::tile(x, row).type(), {TileID::Sandstone, TileID::HardenedSand});
                 row++) {
                Main::tile(x, row).type(TileID::Sand);
            }
        }
    }
}

} // namespace

void DunesPass(GenerationProgress& progress, const GameConfiguration& configuration) {
    progress.SetMessage(Lang::gen[GenText::Dunes].Value());
    const int count = configuration.Get<WorldGenRange>("Count").GetRandom(genRand());
    const double pyramidChance = drunkWorldGen ? 1 : configuration.Get<double>("ChanceOfPyramid");
    // Each dune adds at most one site and each of the two beaches of OceanSandPass one more, so
    // count + 3 entries are enough.
    GenVars::PyrX = GenVars::PyrY = List<int>(count + 3);
    auto dunes = Deref(GenVars::configuration).CreateBiome<DunesBiome>();
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        const Point site = FindDuneSite();
        dunes.Place(site, Deref(GenVars::structures));
        // With a chance of 1 this never skips, as the draw stays below 1. The draw is made in
        // either case.
        if (GenDice::NextDouble() > pyramidChance) {
            continue;
        }
        const int x = GenDice::Next(site.X - 200, site.X + 200);
        if (const int ground = Cells::Ground(x, 0, Main::maxTilesY); ground < Main::maxTilesY) {
            NotePyramidSite(x, ground + 20);
        }
    }
}

void OceanSandPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Language::GetTextValue("WorldGeneration.OceanSand"));
    // The skipped draws must stay where they are, between the beaches, because SandBeach takes its
    // own numbers from the same sequence.
    SkipBeachDraws(4);
    SandBeach(0, GenVars::leftBeachEnd);
    progress.SetFraction(1, 3);
    SkipBeachDraws(5);
    progress.SetFraction(2, 3);
    SkipBeachDraws(4);
    SandBeach(GenVars::rightBeachStart, Main::maxTilesX);
}

void SandPatchesPass(GenerationProgress&, const GameConfiguration&) {
    // A world 4200 wide gives 54 patches, or 13 in a remix world, where the truncated number is
    // divided by 4 as an integer.
    for (int i = 0; i < ToInt(Main::maxTilesX * 0.013) / (remixWorldGen ? 4 : 1); i++) {
        Point site{GenDice::Next(Main::maxTilesX), GenDice::Next(Main::worldSurface, Main::rockLayer)};
        if (remixWorldGen) {
            site.Y = GenDice::Next(ToInt(Main::rockLayer) - 100, Main::maxTilesY - 350);
        }
        // Patches near the middle and close to the surface are moved. The new site is drawn from
        // the ordinary band, in a remix world too.
        while (Cells::InBand(site.X, 0.46, 0.54) && site.Y < Main::worldSurface + 150) {
            site = {GenDice::Next(Main::maxTilesX), GenDice::Next(Main::worldSurface, Main::rockLayer)};
        }
        Runner{site.X, site.Y, GenDice::Next(15, 70), GenDice::Next(20, 130), TileID::Sand}.Run();
    }
}

void FullDesertPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Desert].Value());
    // The flag is not set back here, so it still holds for the passes that follow.
    Main::tileSolid[TileID::RollingCactus] = false;
    PlaceDesert();
    if (remixWorldGen) {
        LoosenDesertFloors();
    }
}

} // namespace sod::WorldGen
