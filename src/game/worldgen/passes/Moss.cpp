// Glowing moss, mossy caves and stones, and the tufts that grow on them.
#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/growth/Grass.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/GemsAndMoss.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/Spread.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

// Spreads moss in steps that go from large to small: neon moss biomes, whole mossy caves, single
// stones, stones near lava, then a sweep that carries moss on to neighbouring stone. Sites are
// rolled at random and refused when the surroundings do not fit, with a cap on the tries so that a
// crowded world cannot hang the pass. The kind of moss lives in shared state that randMoss and
// setMoss work on, so they are called before moss is laid. MossGrassPass needs finished moss,
// since it grows its tufts in the empty cells beside it.
int RollNeonColumn() {
    // Rolled even when a remix world discards it. Moving the roll below that branch would shift
    // all later random numbers and change the world a seed gives.
    int x = GenDice::Next(100, Main::maxTilesX - 100);
    if (remixWorldGen) {
        return GenDice::Next(Main::maxTilesX * 0.3, Main::maxTilesX * 0.7);
    }
    if (tenthAnniversaryWorldGen) {
        // Runs once for each column tried, including columns that PlaceNeonBiomes then rejects.
        if (GenDice::OneIn(2)) {
            randMoss(true);
        }
        return x;
    }
    // Keeps the biome out of the middle of the world. The forbidden band is 0.42 to 0.48 with
    // getGoodWorldGen, absent with drunkWorldGen alone, and otherwise 0.38 to 0.62.
    while (getGoodWorldGen ? Cells::InBand(x, 0.42, 0.48) : !drunkWorldGen && Cells::InBand(x, 0.38, 0.62)) {
        x = GenDice::Next(100, Main::maxTilesX - 100);
    }
    return x;
}

// One such tile within the searched area rules a site out. Remix worlds look for the two evil
// stones in place of the mushroom, marble, granite and desert tiles.
bool RepelsNeonMoss(int x, int y) {
    return (Main::tile(x, y).active() && Main::tileDungeon[Main::tile(x, y).type()]) ||
           Cells::Holds(x, y, TileID::JungleGrass, TileID::SnowBlock, TileID::IceBlock) ||
           (remixWorldGen ? Cells::Holds(x, y, TileID::Ebonstone, TileID::Crimstone)
                          : Cells::Holds(x, y, TileID::MushroomGrass, TileID::Marble, TileID::Granite,
                                         TileID::Sandstone, TileID::HardenedSand));
}

void PlaceNeonBiomes() {
    int failures = 0;
    // The width is divided as an integer first. A width of 6400 gives 3, and the remix factor
    // makes it 4.5, cut to 4 biomes.
    for (int wanted = ToInt(Main::maxTilesX / 2100 *
                            (remixWorldGen              ? 1.5
                             : tenthAnniversaryWorldGen ? 2
                                                        : 1));
         wanted > 0;) {
        const int x = RollNeonColumn();
        const int y = remixWorldGen ? GenDice::Next(ToInt(Main::worldSurface) + 50, ToInt(Main::rockLayer) - 50)
                                    : GenDice::Next(ToInt(Main::rockLayer) + 40, GenVars::lavaLine - 40);
        if (Cells::AnyAround(x, y, 50, RepelsNeonMoss)) {
            // Gives up one biome once the failures in a row exceed the world width. The counter is
            // not reset here, so each further failure costs another biome until a site succeeds or
            // none are wanted.
            wanted -= ToInt(++failures > Main::maxTilesX);
            continue;
        }
        neonMossBiome(x, y, remixWorldGen ? ToInt(Main::rockLayer) + 50 : GenVars::lavaLine);
        wanted--;
        failures = 0;
    }
}

void PlaceMossCave() {
    Point site{GenDice::Next(200, Main::maxTilesX - 200),
               GenDice::Next(ToInt(Main::worldSurface + Main::rockLayer) / 2, GenVars::waterLine)};
    if (remixWorldGen) {
        site.Y = GenDice::Next(Main::worldSurface, Main::rockLayer);
    }
    if (IsNearShimmer(site.X, site.Y)) {
        return;
    }
    for (int attempt = 0; attempt < 1000; attempt++) {
        // countTiles measures the pocket around the site and also leaves the lava, ice, mushroom
        // and rock counts that the next line reads, so the two must stay together.
        const int size = countTiles(site.X, site.Y);
        // Accepts pockets of 10 to 2499 tiles, given the limit MossPass sets. A size at
        // maxTileCount means the pocket is too large.
        if (size >= 10 && size < maxTileCount && lavaCount + iceCount + shroomCount == 0 && rockCount > 0) {
            setMoss(site.X, site.Y);
            Spread::Moss(site.X, site.Y);
            return;
        }
        // Rerolls reach deeper than the first roll, from below the rock layer to 230 rows above
        // the bottom. After 1000 failures the cave is dropped.
        site = {GenDice::Next(200, Main::maxTilesX - 200),
                GenDice::Next(ToInt(Main::rockLayer) + 30, Main::maxTilesY - 230)};
    }
}

// Returns true only when a stone was changed, which lets the caller repeat it until one succeeds.
bool TryMossStone(bool mustBeExposed) {
    const int x = GenDice::Next(50, Main::maxTilesX - 50);
    const int y = remixWorldGen ? GenDice::Next(Main::worldSurface, Main::maxTilesY - 300)
                                : GenDice::Next(ToInt(Main::worldSurface + Main::rockLayer) / 2, GenVars::lavaLine);
    if (IsNearShimmer(x, y) || Main::tile(x, y).type() != TileID::Stone ||
        (mustBeExposed && !Cells::HasOpenSide(x, y))) {
        return false;
    }
    // Must come before the next line, which reads mossTile for this position.
    setMoss(x, y);
    Main::tile(x, y).type(GenVars::mossTile);
    return true;
}

void PlaceLavaMoss() {
    // The budget bounds both successes and tries. At width 4200 it starts at 273. A try costs
    // 0.001 on an unsuitable tile, 0.003 on exposed stone with too little lava, and 1.001 when
    // moss is laid, so at most 273 stones change.
    for (double budget = Main::maxTilesX * 0.065 * (remixWorldGen ? 2 : 1); budget > 0; budget -= 0.001) {
        const int x = GenDice::Next(50, Main::maxTilesX - 50);
        const int y = remixWorldGen ? GenDice::Next(GenVars::lavaLine, ToInt(Main::rockLayer) + 50)
                                    : GenDice::Next(GenVars::waterLine, Main::UnderworldLayer());
        if (Main::tile(x, y).type() != TileID::Stone || !Cells::HasOpenSide(x, y)) {
            continue;
        }
        int lava = 0;
        // Counts lava cells in a 50 by 50 window. More than 20 are needed.
        Cells::ForEach(x - 25, y - 25, x + 24, y + 24,
                       [&](int i, int j) { lava += ToInt(Main::tile(i, j).liquid() > 0 && Main::tile(i, j).lava()); });
        if (lava > 20) {
            Main::tile(x, y).type(TileID::LavaMoss);
        }
        budget -= lava > 20 ? 1 : 0.002;
    }
}

bool IsMossy(int x, int y) {
    return Main::tile(x, y).active() && Main::tileMoss[Main::tile(x, y).type()];
}

} // namespace

void MossPass(GenerationProgress& progress, const GameConfiguration&) {
    if (fedBigOwls && !remixWorldGen) {
        return;
    }
    progress.SetMessage(Lang::gen[GenText::Moss].Value());
    randMoss();
    PlaceNeonBiomes();
    // Caps the pocket count used by PlaceMossCave, so it has to be set before the loop below.
    maxTileCount = 2500;
    for (int i = 0; i < ToInt(Main::maxTilesX * 0.01); i++) {
        progress.SetFraction(i, Main::maxTilesX * 0.01);
        PlaceMossCave();
    }
    // One try per column of width, with misses ignored and buried stone allowed. The next loop
    // insists on stone with an open side and retries until it finds one.
    for (int i = 0; i < Main::maxTilesX; i++) {
        TryMossStone(false);
    }
    for (int i = 0; i < Main::maxTilesX * 0.05; i++) {
        GenDice::Retry(GenDice::kManyTries, [] { return TryMossStone(true); });
    }
    PlaceLavaMoss();
    Cells::ForWorld(0, [](int x, int y) {
        if (!IsMossy(x, y)) {
            return;
        }
        for (const Point step : Cells::kSides) {
            // The counter is shared with SpreadGrass, so it is cleared before each call to let
            // every side start afresh.
            grassSpread = 0;
            SpreadGrass(x + step.X, y + step.Y, TileID::Stone, Main::tile(x, y).type(), true);
        }
    });
}

void MossGrassPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    // The margin of 5 keeps the neighbouring cells read below inside the map.
    Cells::ForWorld(5, [](int x, int y) {
        if (!IsMossy(x, y)) {
            return;
        }
        for (const Point step : Cells::kSides) {
            if (!Main::tile(x + step.X, y + step.Y).active()) {
                PlaceTile(x + step.X, y + step.Y, TileID::LongMoss, true);
            }
        }
    });
}

} // namespace sod::WorldGen
