// Mushroom, marble, granite, spider and gem caves.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "game/sky/StarGame.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/Grass.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/biomes/GraniteBiome.h"
#include "game/worldgen/biomes/MarbleBiome.h"
#include "game/worldgen/generation/CaveDiggers.h"
#include "game/worldgen/generation/GemsAndMoss.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/Spread.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/pipeline/WorldGenConfiguration.h"
#include "game/worldgen/pipeline/WorldGenRange.h"
#include "game/worldgen/toolkit/StructureMap.h"

namespace sod::WorldGen {

namespace {

// Tests every third cell of a 200 by 200 square, about 4500 samples. One sample outside the world,
// in snow, ice, jungle, granite or marble, or in the underground desert rejects the site. So does
// another mushroom biome nearer than 500 cells.
bool SuitsMushrooms(Point site) {
    for (int x = site.X - 100; x < site.X + 100; x += 3) {
        for (int y = site.Y - 100; y < site.Y + 100; y += 3) {
            if (!InWorld(x, y) ||
                IsAnyOf(Main::tile(x, y).type(), {TileID::SnowBlock, TileID::IceBlock, TileID::BreakableIce,
                                                  TileID::JungleGrass, TileID::Granite, TileID::Marble}) ||
                GenVars::UndergroundDesertLocation.Contains(x, y)) {
                return false;
            }
        }
    }
    for (int i = 0; i < GenVars::numMushroomBiomes; i++) {
        if (Cells::Distance(site.X, site.Y,
                            {GenVars::mushroomBiomesPosition[i].X, GenVars::mushroomBiomesPosition[i].Y}) < 500) {
            return false;
        }
    }
    return true;
}

// Rolls sites until one suits, and gives up quietly after about half the world's width in tries.
// During the second half of them the columns come from a different range, which reaches much
// closer to the right edge.
void PlaceMushroomBiome() {
    for (int attempt = 0; attempt <= Main::maxTilesX / 2; attempt++) {
        int x = GenDice::Next(Main::maxTilesX * 0.2, Main::maxTilesX * 0.8);
        if (attempt > Main::maxTilesX / 4) {
            x = GenDice::Next(Main::maxTilesX * 0.25, Main::maxTilesX * 0.975);
        }
        const int y = remixWorldGen ? GenDice::Next(ToInt(Main::worldSurface) + 50, ToInt(Main::rockLayer) - 50)
                                    : GenDice::Next(ToInt(Main::rockLayer) + 50, Main::maxTilesY - 300);
        // With the list full every try fails here, which keeps the write below inside the array.
        if (!SuitsMushrooms({x, y}) || GenVars::numMushroomBiomes >= GenVars::maxMushroomBiomes) {
            continue;
        }
        ShroomPatch(x, y);
        // Five more patches, each up to 40 cells off the centre, give the biome an irregular
        // outline.
        for (int i = 0; i < 5; i++) {
            const Point shift{GenDice::Between(-40, 40), GenDice::Between(-40, 40)};
            ShroomPatch(x + shift.X, y + shift.Y);
        }
        // Later calls read this list to keep their distance, so the site is recorded only once the
        // biome is really placed.
        GenVars::mushroomBiomesPosition[GenVars::numMushroomBiomes++] = {x, y};
        return;
    }
}

/// Removes slivers and plugs pinholes beside the grass of row `grassRow`.
void EvenOut(int x, int y, int grassRow) {
    if (Main::tile(x, y).active()) {
        // A block with open cells on two opposite sides is a sliver one cell thick.
        if ((!Main::tile(x - 1, y).active() && !Main::tile(x + 1, y).active()) ||
            (!Main::tile(x, y - 1).active() && !Main::tile(x, y + 1).active())) {
            KillTile(x, y);
        }
        return;
    }
    const bool across = Main::tile(x - 1, y).active() && Main::tile(x + 1, y).active();
    if (!across && !(Main::tile(x, y - 1).active() && Main::tile(x, y + 1).active())) {
        return;
    }
    PlaceTile(x, y, TileID::Mud);
    // Filling the gap covers the grass that faced it, so that grass goes back to mud.
    for (const int side : {-1, 1}) {
        if (const Tile buried = across ? Main::tile(x + side, grassRow) : Main::tile(x, grassRow + side);
            buried.type() == TileID::MushroomGrass) {
            buried.type(TileID::Mud);
        }
    }
}

void TidyMushroomGrass(int x, int y) {
    if (!Cells::Holds(x, y, TileID::MushroomGrass)) {
        return;
    }
    // The nine cells include the grass block itself, which may be removed if it is a sliver.
    Cells::ForEach(x - 1, y - 1, x + 1, y + 1, [y](int i, int j) { EvenOut(i, j, y); });
    if (!GenDice::OneIn(4)) {
        return;
    }
    // One time in four a spore lands up to 20 cells away and turns mud to grass there, whether or
    // not the mud is exposed.
    const Point spore{x + GenDice::Between(-20, 20), y + GenDice::Between(-20, 20)};
    if (Main::tile(spore.X, spore.Y).type() == TileID::Mud) {
        Main::tile(spore.X, spore.Y).type(TileID::MushroomGrass);
    }
}

/// A point in the `index`th of `count` strips of the caverns, but never under the spawn.
Point RollCavernSite(int index, int count, int margin) {
    // With a width of 4200, a margin of 80 and ten strips, 4040 columns are shared out. Strip 3
    // then starts at 1212 + 80 = 1292 and is 404 wide.
    const int left = ToInt(ToDouble(index) / count * (Main::maxTilesX - 2 * margin)) + margin;
    const int width = (Main::maxTilesX - 2 * margin) / count;
    Point site = RandomRectanglePoint(left, ToInt(GenVars::rockLayer) + 20, width,
                                      Main::maxTilesY - ToInt(GenVars::rockLayer) - 240);
    if (remixWorldGen) {
        site = RandomRectanglePoint(left, ToInt(GenVars::worldSurface) + 100, width,
                                    ToInt(GenVars::rockLayer) - ToInt(GenVars::worldSurface) - 100);
    }
    // The new column comes from anywhere between the beaches, so a site moved away from the spawn
    // may leave its strip.
    while (Cells::InBand(site.X, 0.45, 0.55)) {
        site.X = GenDice::Next(beachDistance, Main::maxTilesX - beachDistance);
    }
    return site;
}

Point RollCave(int top, int invertedMargin) {
    // Braces evaluate from left to right, so the column is rolled before the row. The inverted
    // world then rolls the row again between surface and rock layer.
    Point site{GenDice::Next(200, Main::maxTilesX - 200), GenDice::Next(top, Main::maxTilesY - 230)};
    if (remixWorldGen) {
        site.Y = GenDice::Next(ToInt(Main::worldSurface) + invertedMargin, ToInt(Main::rockLayer) - invertedMargin);
    }
    return site;
}

// The first try is lenient: it may start higher, halfway between surface and rock layer, and it
// ignores mushrooms. The last pass of the loop can never place a cave, because the condition below
// demands a smaller attempt number.
void PlaceSpiderCave() {
    for (int attempt = 0; attempt <= Main::maxTilesX / 2; attempt++) {
        const auto [x, y] =
            RollCave(attempt == 0 ? ToInt(Main::worldSurface + Main::rockLayer) / 2 : ToInt(Main::rockLayer) + 30, 0);
        const int size = countTiles(x, y, false, true);
        // The size must stay under maxTileCount, which the calling pass sets; SpiderCavesPass
        // allows 500 to 3499 cells.
        if (size >= 500 && size < maxTileCount && (attempt == 0 || shroomCount <= 1) && attempt < Main::maxTilesX / 2) {
            Spread::Spider(x, y);
            return;
        }
    }
}

void PlaceGemCave() {
    for (int attempt = 0; attempt <= 1000; attempt++) {
        const auto [x, y] = RollCave(ToInt(Main::rockLayer) + 30, 30);
        const int size = countTiles(x, y);
        // Gems need a small cave with some rock and no lava or ice. With the limit set by
        // GemCavesPass, that means 50 to 299 cells.
        if (size >= 50 && size < maxTileCount && lavaCount == 0 && iceCount == 0 && rockCount > 0 && attempt < 1000) {
            gemCave(x, y);
            return;
        }
    }
}

} // namespace

void MushroomPatchesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::MushroomCaves].Value());
    // The inverted world turns the dirt near the bottom into mud first, because the grass sweep
    // below works on mud alone. The random first row roughens the border.
    if (remixWorldGen) {
        for (int x = 10; x < Main::maxTilesX - 10; x++) {
            for (int y = Main::maxTilesY - 350 + GenDice::Next(3); y < Main::maxTilesY - 10; y++) {
                if (Main::tile(x, y).type() == TileID::Dirt) {
                    Main::tile(x, y).type(TileID::Mud);
                }
            }
        }
    }
    // The bound is a fraction, so it rounds up: 6400 columns give 9.14 and thus ten biomes, unless
    // the maximum is lower.
    for (int i = 0; i < Min(Main::maxTilesX / 700.0, GenVars::maxMushroomBiomes); i++) {
        PlaceMushroomBiome();
    }
    for (int x = 0; x < Main::maxTilesX; x++) {
        progress.SetFraction(x, Main::maxTilesX);
        for (int y = ToInt(Main::worldSurface); y < Main::maxTilesY; y++) {
            if (InWorld(x, y, 50) && Cells::Holds(x, y, TileID::Mud)) {
                // Reset before every call, so that each spread starts its count afresh.
                grassSpread = 0;
                SpreadGrass(x, y, TileID::Mud, TileID::MushroomGrass, false);
            }
        }
    }
    // Tidying comes after the sweep, since it looks for mushroom grass. A spore that falls ahead
    // of the scan is tidied in its turn.
    Cells::ForEach(0, ToInt(Main::worldSurface), Main::maxTilesX - 1, Main::maxTilesY - 1, TidyMushroomGrass);
}

void MarblePass(GenerationProgress& progress, const GameConfiguration& configuration) {
    progress.SetMessage(Lang::gen[GenText::Marble].Value());
    const int count = configuration.Get<WorldGenRange>("Count").GetRandom(genRand());
    auto marble = Deref(GenVars::configuration).CreateBiome<MarbleBiome>();
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        // Every retry rolls a new site in strip i, which spreads the biomes over the width. If one
        // strip runs out of tries, the whole pass ends and the remaining strips stay empty.
        if (!GenDice::Retry(Main::maxTilesX * 10 + 1,
                            [&] { return marble.Place(RollCavernSite(i, count, 80), Deref(GenVars::structures)); })) {
            return;
        }
    }
}

void GranitePass(GenerationProgress& progress, const GameConfiguration& configuration) {
    progress.SetMessage(Lang::gen[GenText::Granite].Value());
    const int count = configuration.Get<WorldGenRange>("Count").GetRandom(genRand());
    List<Point> sites;
    // Sites are chosen first and built afterwards, so the checks all see the land before any
    // granite is laid. The number of found sites also selects the strip for the next roll.
    for (int attempt = 1; sites.Count() < count; attempt++) {
        progress.SetFraction(sites.Count(), count);
        const Point site = RollCavernSite(sites.Count(), count, 100);
        if (GraniteBiome::CanPlace(site, Deref(GenVars::structures))) {
            sites.Add(site);
        } else if (attempt > Main::maxTilesX * 10) {
            // The attempts are counted over all sites together, not for each one. Once they pass
            // the limit, the next failure stops the search, but the sites already found are still
            // built.
            break;
        }
    }
    auto granite = Deref(GenVars::configuration).CreateBiome<GraniteBiome>();
    for (const Point site : sites) {
        granite.Place(site, Deref(GenVars::structures));
    }
}

void SpiderCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::CaveHouses].Value());
    maxTileCount = 3500;
    // Hive counts as solid only while the spider caves are being sought, and the flag is taken
    // back after the loop.
    if (fedBigOwls) {
        Main::tileSolid[TileID::Hive] = true;
    }
    // A world 4200 wide gets 21 tries, or 63 with getGoodWorldGen.
    for (int i = 0; i < ToInt(Main::maxTilesX * 0.005) * (getGoodWorldGen ? 3 : 1); i++) {
        progress.SetFraction(i, Main::maxTilesX * 0.005);
        PlaceSpiderCave();
    }
    if (fedBigOwls) {
        Main::tileSolid[TileID::Hive] = false;
    }
    // This flag is not taken back here, so the passes that follow see breakable ice as solid.
    Main::tileSolid[TileID::BreakableIce] = true;
}

void GemCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    if (fedBigOwls) {
        return;
    }
    progress.SetMessage(Lang::gen[GenText::CaveHouses].Value());
    maxTileCount = 300;
    // A width of 4200 gives 12.6 before the other two factors. The loop compares with the
    // fraction, so that would mean 13 caves.
    const double count = Main::maxTilesX * 0.003 * (tenthAnniversaryWorldGen ? 1.5 : 1) * Main::starGameMath(0.2);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        PlaceGemCave();
    }
}

} // namespace sod::WorldGen
