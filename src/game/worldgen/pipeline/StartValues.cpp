/*
 * Puts the shared generation variables back to their starting values, so that nothing from an
 * earlier world leaks into the next. `ResetGenVars` sets bounds, ores and beach distances,
 * `ResetGenerator` empties the feature counts, and `SetupStatueList` rebuilds the list of statues.
 * The first also draws from the dice, so the random source has to be seeded before it.
 */
#include "game/worldgen/pipeline/StartValues.h"

#include "content/ids/TileID.h"
#include "game/state/Dice.h"
#include "game/state/WorldSize.h"
#include "game/worldgen/GenVars.h"

namespace sod::WorldGen {

namespace {

void ResetBeaches() {
    GenVars::shellStartXLeft = GenVars::shellStartYLeft = GenVars::shellStartXRight = GenVars::shellStartYRight = 0;
    GenVars::beachBordersWidth = 275;
    // The distances build on each other: 275 + 45 = 320 here, then 380 for the evil biomes and 340
    // for lakes, small holes and surface caves.
    GenVars::beachSandRandomCenter = GenVars::beachBordersWidth + 45;
    GenVars::beachSandRandomWidthRange = 20;
    GenVars::beachSandDungeonExtraWidth = 40;
    GenVars::beachSandJungleExtraWidth = 20;
    GenVars::oceanWaterStartRandomMin = 220;
    GenVars::oceanWaterStartRandomMax = GenVars::oceanWaterStartRandomMin + 40;
    GenVars::oceanWaterForcedJungleLength = 275;
    GenVars::leftBeachEnd = GenVars::rightBeachStart = 0;
    GenVars::evilBiomeBeachAvoidance = GenVars::beachSandRandomCenter + 60;
    GenVars::evilBiomeAvoidanceMidFixer = 50;
    const int avoidance = GenVars::beachSandRandomCenter + 20;
    GenVars::lakesBeachAvoidance = GenVars::smallHolesBeachAvoidance = avoidance;
    GenVars::surfaceCavesBeachAvoidance = GenVars::surfaceCavesBeachAvoidance2 = avoidance;
}

} // namespace

void ResetGenVars() {
    // The box starts inside out, with its top at the bottom of the world and its left edge at the
    // far right, so a first minimum or maximum with a real cell replaces each side.
    GenVars::desertHiveHigh = Main::maxTilesY;
    GenVars::desertHiveLeft = Main::maxTilesX;
    GenVars::desertHiveLow = GenVars::desertHiveRight = 0;
    GenVars::worldSurfaceLow = GenVars::worldSurface = GenVars::worldSurfaceHigh = 0;
    GenVars::rockLayerLow = GenVars::rockLayer = GenVars::rockLayerHigh = 0;
    GenVars::copper = TileID::Copper;
    GenVars::iron = TileID::Iron;
    GenVars::silver = TileID::Silver;
    GenVars::gold = TileID::Gold;
    GenVars::dungeonSide = GenVars::dungeonLocation = 0;
    GenVars::jungleHut = ToUShort(GenDice::Next(5));
    GenVars::PyrX.Clear();
    GenVars::PyrY.Clear();
    GenVars::numPyr = 0;
    GenVars::jungleMinX = GenVars::jungleMaxX = -1;
    GenVars::jungleOriginX = 0;
    // One entry for each row of the world, not for each column.
    GenVars::snowMinX = GenVars::snowMaxX = List<int>(Main::maxTilesY);
    GenVars::snowTop = GenVars::snowBottom = GenVars::snowOriginLeft = GenVars::snowOriginRight = 0;
    // A width of 4200 gives 1, 6400 gives 2 and 8400 gives 3. Exactly 6000 or 8000 still counts as
    // the smaller size.
    GenVars::skyLakes = 1 + ToInt(Main::maxTilesX > 8000) + ToInt(Main::maxTilesX > 6000);
    GenVars::logX = GenVars::logY = -1;
    ResetBeaches();
}

void ResetGenerator() {
    // Only the counts go back to zero, and the arrays keep their old entries. Code must read them
    // up to the count, as `TryLake` does with the lakes.
    for (int* count : {&GenVars::numOrePatch, &GenVars::numTunnels, &GenVars::numLakes, &GenVars::numMushroomBiomes,
                       &GenVars::numOceanCaveTreasure, &GenVars::numOasis, &GenVars::hellChest, &GenVars::JungleX,
                       &GenVars::numMCaves, &GenVars::numIslandHouses, &GenVars::skyIslandHouseCount,
                       &GenVars::dEnteranceX, &GenVars::numDRooms, &GenVars::numDDoors, &GenVars::numDungeonPlatforms,
                       &GenVars::numJChests, &GenVars::JungleItemCount}) {
        *count = 0;
    }
    GenVars::mudWall = GenVars::generatedShadowKey = false;
    GenVars::lastDungeonHall = Vector2D::Zero;
}

void SetupStatueList() {
    List<Point16>& list = GenVars::statueList;
    list.Clear();
    // Index equals style for these 44 entries, and the two replacements below rely on it. Anything
    // added earlier would shift them onto other statues.
    for (int style = 0; style <= 43; style++) {
        list.Emplace(TileID::Statues, style);
    }
    list[34] = Point16(TileID::MushroomStatue, 0);
    list[43] = Point16(TileID::Statues, 50);
    // Styles 37 and 2 are in the list already and get a second entry here.
    for (const int style : {63, 64, 65, 66, 68, 69, 70, 71, 72, 73, 75, 51, 52, 53, 54,
                            55, 56, 57, 58, 59, 60, 61, 62, 77, 78, 67, 74, 37, 2}) {
        list.Emplace(TileID::Statues, style);
    }
}

} // namespace sod::WorldGen
