// The background walls of closed caves.
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/generation/Spread.h"
#include "game/worldgen/passes/StandardPasses.h"
#include "game/worldgen/pipeline/GameConfiguration.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "game/worldgen/toolkit/Actions.h"
#include "game/worldgen/toolkit/GenAction.h"
#include "game/worldgen/toolkit/ModShapes.h"
#include "game/worldgen/toolkit/Modifiers.h"
#include "game/worldgen/toolkit/OrganicShapes.h"
#include "game/worldgen/toolkit/ShapeData.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod::WorldGen {

namespace {

/// The first of the four walls that suit a cave with this floor, or none.
int ChooseWallFamily(int x, int y) {
    // Jungle grass decides the wall by itself. The later tests, which want stone with a bare cell
    // above it, are not reached for it.
    if (Main::tile(x, y).type() == TileID::JungleGrass) {
        return WallID::JungleUnsafe1;
    }
    if (Main::tile(x, y).type() != TileID::Stone || Main::tile(x, y - 1).wall() != WallID::None) {
        return WallID::None;
    }
    // Rows grow downwards, so a normal world gives dirt walls above the rock layer and a remix
    // world gives them below it. With the layer at 500, row 600 gets them only in the remix.
    if (remixWorldGen ? y > GenVars::rockLayer : y < GenVars::rockLayer) {
        return WallID::DirtUnsafe1;
    }
    if (remixWorldGen) {
        // Above or on the lava line this is rock and no die is rolled. Below it, each family has
        // an even chance.
        return y <= GenVars::lavaLine || !GenDice::OneIn(2) ? WallID::RocksUnsafe1 : WallID::LavaUnsafe1;
    }
    return y < GenVars::lavaLine ? WallID::RocksUnsafe1 : WallID::LavaUnsafe1;
}

// Makes one attempt at walling a closed cave from a random floor cell. False means this site did
// not suit, so that Retry in WallVarietyPass draws another.
bool TryWallPocket() {
    Point floor;
    do {
        floor = RandomWorldPoint(ToInt(GenVars::worldSurface), 2, 190, 2);
    } while (IsNearShimmer(floor.X, floor.Y));
    int wall = ChooseWallFamily(floor.X, floor.Y);
    if (wall == WallID::None) {
        return false;
    }
    // Adds 0 to 3, so the four walls of a family need consecutive ids.
    wall += GenDice::Next(4);
    // The fill starts in the cell above the floor, so the floor must be there and that cell must
    // be open.
    if (!Main::tile(floor.X, floor.Y).active() || Main::tile(floor.X, floor.Y - 1).active()) {
        return false;
    }
    ShapeData pocket;
    bool foundInvalidTile = false;
    // The flag carries the verdict out of the fill: one open cell touching snow, ice, desert,
    // glowing mushroom grass or living wood is enough to drop the whole pocket.
    const auto watchBorders =
        Actions::Chain(Modifiers::IsTouching(true, TileID::SnowBlock, TileID::IceBlock, TileID::Sandstone,
                                             TileID::HardenedSand, TileID::MushroomGrass, TileID::LivingWood),
                       Actions::Custom([&](int, int) { return foundInvalidTile = true; }));
    const bool closed = WorldUtils::Gen(
        {floor.X, floor.Y - 1}, ShapeFloodFill(1000),
        Actions::Chain(Modifiers::IsNotSolid(), Actions::Blank().Output(pocket), Actions::Continue(watchBorders)));
    // A pocket of 50 cells is still too small and 51 is the least that passes. No wall has been
    // placed yet, so giving up here leaves the world unchanged.
    if (!closed || pocket.Count() <= 50 || foundInvalidTile) {
        return false;
    }
    WorldUtils::Gen(floor, ModShapes::OuterOutline(pocket, true, true),
                    Actions::Chain(Modifiers::SkipWalls(WallID::LihzahrdBrickUnsafe), Actions::PlaceWall(wall)));
    return true;
}

// The upper limit is the cap set by CaveWallsPass. With 1500, a count of 1499 passes and one that
// reached the cap is refused as too large.
bool IsWallable(int caveSize) {
    return caveSize >= 10 && caveSize < maxTileCount;
}

// Up to 500 draws can succeed; draw 501 is counted but refused. The count of the returned site is
// the last one made, so the material counters still describe that cave when the caller reads them.
std::optional<Point> FindBareCave(int top, int bottom) {
    for (int attempt = 0; attempt <= 500; attempt++) {
        const Point site{GenDice::Next(200, Main::maxTilesX - 200), GenDice::Next(top, bottom)};
        if (IsWallable(countTiles(site.X, site.Y, false, true)) && attempt < 500) {
            return site;
        }
    }
    return std::nullopt;
}

/// Goes by what the last count met.
int ChooseCaveWall() {
    // Rolled before it is known whether ice matters, so each path uses up this draw. Moving it
    // would shift the random sequence that follows.
    const bool snowy = GenDice::OneIn(2);
    // Mushroom needs more than three quarters of the rock count: with 100 rock, 76 passes and 75
    // does not. It outranks ice, and ice outranks lava.
    if (rockCount * 0.75 < shroomCount) {
        return WallID::MushroomUnsafe;
    }
    if (iceCount > 0) {
        return snowy ? WallID::SnowWallUnsafe : WallID::IceUnsafe;
    }
    return lavaCount > 0 ? WallID::ObsidianBackUnsafe
                         : genRand().NextFromList(
                               {WallID::Cave6Unsafe, WallID::Cave7Unsafe, WallID::CaveWall, WallID::CaveWall2});
}

// Walls one cave at most per call, and none if no draw fits. The cheap wall test comes before the
// count, so only cells with jungle wall are counted.
void MuddyJungleCave() {
    for (int attempt = 0; attempt <= 1000; attempt++) {
        const auto [x, y] =
            Point{GenDice::Next(200, Main::maxTilesX - 200), GenDice::Next(Main::worldSurface, GenVars::lavaLine)};
        if (Main::tile(x, y).wall() == WallID::JungleUnsafe && IsWallable(countTiles(x, y, true)) && attempt < 1000) {
            Spread::Wall2(x, y, WallID::MudUnsafe);
            return;
        }
    }
}

} // namespace

void WallVarietyPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::Strata].Value());
    // An area of 5,040,000 cells gives 300 pockets, and double the area gives 600.
    const int count = ToInt(Cells::WorldArea() / 5040000.0 * 300);
    for (int i = 0; i < count; i++) {
        progress.SetFraction(i, count);
        // Running out of tries for one pocket ends the whole pass, not just this round.
        if (!GenDice::Retry(GenDice::kManyTries, TryWallPocket)) {
            return;
        }
    }
}

void CaveWallsPass(GenerationProgress& progress, const GameConfiguration&) {
    progress.SetMessage(Lang::gen[GenText::CaveWalls].Value());
    // Has to be set before the first count, since IsWallable compares against it in all three
    // loops.
    maxTileCount = 1500;
    const double count = Main::maxTilesX * 0.04;
    for (int i = 0; i < ToInt(count); i++) {
        progress.Set(i / count * 0.66);
        if (const auto cave =
                remixWorldGen ? FindBareCave(ToInt(Main::worldSurface) + 25, ToInt(Main::rockLayer))
                              : FindBareCave(ToInt(Main::worldSurface + Main::rockLayer) / 2, Main::maxTilesY - 220)) {
            Spread::Wall(cave->X, cave->Y, ChooseCaveWall());
        }
    }
    // Runs in remix worlds only and covers the deeper rows, from the rock layer down.
    for (int i = 0; remixWorldGen && i < ToInt(count); i++) {
        progress.Set(i / count * 0.66);
        // The counters belong to the cave just found. One with ice, lava or sand is passed over
        // and not replaced by another.
        if (const auto cave = FindBareCave(ToInt(Main::rockLayer), Main::maxTilesY - 350);
            cave && iceCount + lavaCount + sandCount == 0) {
            Spread::Wall(cave->X, cave->Y, GenDice::OneIn(2) ? WallID::DirtUnsafe : WallID::GrassUnsafe);
        }
    }
    for (int i = 0; i < Main::maxTilesX * 0.02; i++) {
        progress.Set(i / (Main::maxTilesX * 0.02) * 0.33 + 0.66);
        MuddyJungleCave();
    }
}

} // namespace sod::WorldGen
