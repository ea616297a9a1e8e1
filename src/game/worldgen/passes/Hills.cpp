// Overhangs and mountains on the surface, and the islands above it.
#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/CaveDiggers.h"
#include "game/worldgen/generation/TileRunner.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/structures/SkyIslands.h"

namespace sod::WorldGen {

namespace {

constexpr int kRidgePoints = 10;

// The first roll is drawn before any flag is looked at, so with tenthAnniversaryWorldGen it is
// thrown away but still uses up a random draw. remixWorldGen is tested first and wins when both
// flags are set.
int RollRidgeColumn() {
    int x = GenDice::Next(450, Main::maxTilesX - 450);
    if (remixWorldGen) {
        return x;
    }
    if (tenthAnniversaryWorldGen) {
        return GenDice::Next(Main::maxTilesX * 0.2, Main::maxTilesX * 0.8);
    }
    // Ordinary worlds roll again while the column lies in the middle band; the two special modes
    // above accept it.
    while (Cells::InBand(x, 0.4, 0.6)) {
        x = GenDice::Next(450, Main::maxTilesX - 450);
    }
    return x;
}

/// Follows the ground rightwards to the first stretch without sand, and returns points a little above it.
Array<Point, kRidgePoints> TraceRidge(int x) {
    Array<Point, kRidgePoints> ridge{};
    // The row is carried from point to point, so each ground search starts at the row the last one
    // returned and not at the top.
    int y = 0;
    bool sandy = true;
    for (int stretch = 0; sandy && stretch < Main::maxTilesX; stretch++) {
        // One sand column among the ten spoils the whole stretch, and the next one overwrites
        // every point. After maxTilesX stretches the last one is returned even if it is sandy.
        sandy = false;
        for (Point& point : ridge) {
            // The column only grows, so it is wrapped back to the left edge before each use.
            x %= Main::maxTilesX;
            y = Cells::Ground(x, y, Main::maxTilesY - 1);
            point = {x, y - GenDice::Between(11, 15)};
            sandy |= Main::tile(x, y).type() == TileID::Sand;
            x += GenDice::Between(5, 10);
        }
    }
    return ridge;
}

// Rolls until the column is at least clearance away from the middle. In a world 4200 wide, 0.25,
// 0.75 and 90 give 1050 to 3150 without 2011 to 2189. A clearance of 0 accepts the first roll; one
// that covers the whole range would loop forever.
int RollAwayFromMiddle(double from, double to, int clearance) {
    int x = 0;
    do {
        x = GenDice::Next(Main::maxTilesX * from, Main::maxTilesX * to);
    } while (Abs(x - Main::maxTilesX / 2) < clearance);
    return x;
}

/// What an island is made of, as the builder of its house reads it.
enum IslandStyle { Plain = 0, Desert = 1, Snow = 3, Corrupt = 4, Crimson = 5, Anniversary = 6 };

IslandStyle BuildIsland(int x, int y) {
    if (drunkWorldGen && !remixWorldGen) {
        if (GenDice::OneIn(2)) {
            SnowCloudIsland(x, y);
            return Snow;
        }
        DesertCloudIsland(x, y);
        return Desert;
    }
    CloudIsland(x, y);
    if (drunkWorldGen) {
        // Reached only when drunkWorldGen and remixWorldGen are both set. Each half of the world
        // then has its own evil, and crimsonLeft tells which half is crimson.
        return (GenVars::crimsonLeft ? x < Main::maxTilesX / 2 : x > Main::maxTilesX / 2) ? Crimson : Corrupt;
    }
    if (getGoodWorldGen || remixWorldGen) {
        return crimson ? Crimson : Corrupt;
    }
    return Main::tenthAnniversaryWorld ? Anniversary : Plain;
}

// Makes one attempt at the next free slot. A refusal leaves GenVars untouched, so the caller can
// simply try again.
bool TryIsland(int islandCount) {
    const int x = RollAwayFromMiddle(0.1, 0.9, 150);
    const int ground = Cells::Ground(x, 200, Main::worldSurface);
    const int slot = GenVars::numIslandHouses;
    if (Cells::AnyColumnWithin(GenVars::floatingIslandHouseX, slot, x, 180) || ground >= Main::worldSurface) {
        return false;
    }
    // The roll stays at least 100 rows above the ground, and the cap then lifts it clear of the
    // highest terrain. With ground at 300 and worldSurfaceLow at 220, a roll of 190 becomes 170.
    const int y = Min(GenDice::Next(90, ground - 100), ToInt(GenVars::worldSurfaceLow) - 50);
    // Islands fill the first slots and lakes the rest: with islandCount 3, slots 0 to 2 are
    // islands and slot 3 onwards are lakes.
    GenVars::skyLake[slot] = slot >= islandCount;
    if (GenVars::skyLake[slot]) {
        CloudLake(x, y);
    }
    GenVars::floatingIslandStyle[slot] = GenVars::skyLake[slot] ? Plain : BuildIsland(x, y);
    GenVars::floatingIslandHouseX[slot] = x;
    GenVars::floatingIslandHouseY[slot] = y;
    GenVars::numIslandHouses++;
    return true;
}

} // namespace

void TunnelsPass(GenerationProgress&, const GameConfiguration&) {
    // A width of 4200 gives 6 tunnels, or 9 with remixWorldGen. The loop also stops one short of
    // maxTunnels to stay inside tunnelX.
    const int count = ToInt(ToInt(Main::maxTilesX * 0.0015) * (remixWorldGen ? 1.5 : 1));
    for (int i = 0; i < count && GenVars::numTunnels < GenVars::maxTunnels - 1; i++) {
        const auto ridge = TraceRidge(RollRidgeColumn());
        // One column stands for the whole ridge, that of the sixth of its ten points.
        GenVars::tunnelX[GenVars::numTunnels++] = ridge[kRidgePoints / 2].X;
        for (const Point point : ridge) {
            // Each point sends one runner left and one right. Rows grow downwards, so -0.3 makes
            // both climb slightly.
            for (const int speed : {-2, 2}) {
                Runner{point.X, point.Y, GenDice::Between(5, 7), GenDice::Between(6, 8), TileID::Dirt}
                    .Adding()
                    .Heading({speed, -0.3})
                    .Run();
            }
        }
    }
}

void MountCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Hills].Value());
    GenVars::numMCaves = 0;
    // This is the number of attempts, not of mountains: a rejected column is not rolled again. A
    // width of 4200 gives 4, or 6 with remixWorldGen.
    const int count = ToInt(ToInt(Main::maxTilesX * 0.001) * (remixWorldGen ? 1.5 : 1));
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        const int x = RollAwayFromMiddle(0.25, 0.75, remixWorldGen ? 0 : 90);
        const int y = Cells::Ground(x, 0, Main::worldSurface);
        if (Cells::AnyColumnWithin(GenVars::mCaveX, GenVars::numMCaves, x, 100) || y >= Main::worldSurface) {
            continue;
        }
        if (Cells::Any(x - 50, y - 25, x + 49, y + 24, [](int column, int row) {
                return Cells::Holds(column, row, TileID::Sand, TileID::SandstoneBrick, TileID::SandStoneSlab);
            })) {
            continue;
        }
        Mountinater(x, y);
        // MountainCavesPass digs at these positions later, and FindTreeSite keeps great trees away
        // from them.
        GenVars::mCaveX[GenVars::numMCaves] = x;
        GenVars::mCaveY[GenVars::numMCaves] = y;
        GenVars::numMCaves++;
    }
}

void MountainCavesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::MountainCaves].Value());
    for (int i = 0; i < GenVars::numMCaves; i++) {
        CaveOpenater(GenVars::mCaveX[i], GenVars::mCaveY[i]);
        Cavinator(GenVars::mCaveX[i], GenVars::mCaveY[i], GenDice::Next(40, 50));
    }
}

void FloatingIslandsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::FloatingIslands].Value());
    GenVars::numIslandHouses = GenVars::skyIslandHouseCount = 0;
    const int islands = ToInt(Main::maxTilesX * 0.0008);
    const int total = GenVars::skyLakes + islands;
    // Slots are filled without gaps, so an island that finds no room hands its slot to the next
    // attempt. With 3 islands and 1 lake wanted, one failure leaves 3 islands and no lake.
    for (int i = 0; i < total; i++) {
        progress.SetFraction(i, total);
        GenDice::Retry(Main::maxTilesX - 1, [&] { return TryIsland(islands); });
    }
}

void FloatingIslandHousesPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.Set(1);
    for (int i = 0; i < GenVars::numIslandHouses; i++) {
        if (!GenVars::skyLake[i]) {
            IslandHouse(GenVars::floatingIslandHouseX[i], GenVars::floatingIslandHouseY[i],
                        GenVars::floatingIslandStyle[i]);
        }
    }
}

} // namespace sod::WorldGen
