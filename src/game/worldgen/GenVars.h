// What the passes of one world generation record for later passes. Only meaningful while a world is generated.
#pragma once

#include "base/core/Array.h"
#include "base/core/List.h"
#include "base/core/Point16.h"
#include "base/math/Point.h"
#include "base/math/Rectangle.h"
#include "base/math/Vector2D.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"

namespace sod {

class StructureMap;
class WorldGenConfiguration;

} // namespace sod

namespace sod::GenVars {

inline std::shared_ptr<WorldGenConfiguration> configuration;
/// The areas that structures have claimed.
inline std::shared_ptr<StructureMap> structures;

// The ore tile of each tier in this world, and its bar.
inline int copper = 0;
inline int iron = 0;
inline int silver = 0;
inline int gold = 0;
inline int copperBar = ItemID::CopperBar;
inline int ironBar = ItemID::IronBar;
inline int silverBar = ItemID::SilverBar;
inline int goldBar = ItemID::GoldBar;

// The moss of the region being worked on.
inline std::uint16_t mossTile = TileID::GreenMoss;
inline std::uint16_t mossWall = WallID::CaveUnsafe;

// The surface line and the stone line: smallest row, last row and largest row.
inline double worldSurfaceLow = 0;
inline double worldSurface = 0;
inline double worldSurfaceHigh = 0;
inline double rockLayerLow = 0;
inline double rockLayer = 0;
inline double rockLayerHigh = 0;

// Caves fill with water above the one row and with lava below the other.
inline int waterLine = 0;
inline int lavaLine = 0;

// The snow biome, with its left and right column in each row.
inline int snowOriginLeft = 0;
inline int snowOriginRight = 0;
inline int snowTop = 0;
inline int snowBottom = 0;
inline List<int> snowMinX;
inline List<int> snowMaxX;

// Beaches and oceans.
inline int leftBeachEnd = 0;
inline int rightBeachStart = 0;
inline int beachBordersWidth = 0;
inline int beachSandRandomCenter = 0;
inline int beachSandRandomWidthRange = 0;
inline int beachSandDungeonExtraWidth = 0;
inline int beachSandJungleExtraWidth = 0;
inline int shellStartXLeft = 0;
inline int shellStartYLeft = 0;
inline int shellStartXRight = 0;
inline int shellStartYRight = 0;
inline int oceanWaterStartRandomMin = 0;
inline int oceanWaterStartRandomMax = 0;
inline int oceanWaterForcedJungleLength = 0;
inline constexpr int maxOceanCaveTreasure = 2;
inline int numOceanCaveTreasure = 0;
inline Array<Point, maxOceanCaveTreasure> oceanCaveTreasure{};

// How far features keep from the beaches.
inline int evilBiomeBeachAvoidance = 0;
inline int evilBiomeAvoidanceMidFixer = 0;
inline int lakesBeachAvoidance = 0;
inline int smallHolesBeachAvoidance = 0;
inline int surfaceCavesBeachAvoidance = 0;
inline int surfaceCavesBeachAvoidance2 = 0;

// The desert and its pyramids.
inline bool skipDesertTileCheck = false;
inline Rectangle UndergroundDesertLocation{};
inline Rectangle UndergroundDesertHiveLocation{};
inline int desertHiveHigh = 0;
inline int desertHiveLow = 0;
inline int desertHiveLeft = 0;
inline int desertHiveRight = 0;
inline int numPyr = 0;
inline List<int> PyrX;
inline List<int> PyrY;
inline int extraBastStatueCount = 0;
inline int extraBastStatueCountMax = 0;

// The jungle, its shrines and its hives.
inline int jungleOriginX = 0;
inline int jungleMinX = 0;
inline int jungleMaxX = 0;
inline int JungleX = 0;
inline std::uint16_t jungleHut = 0;
inline bool mudWall = false;
inline int JungleItemCount = 0;
inline int numJChests = 0;
inline Array<int, 100> JChestX{};
inline Array<int, 100> JChestY{};
inline int numLarva = 0;
inline Array<int, 100> larvaX{};
inline Array<int, 100> larvaY{};

// The jungle temple and its altar.
inline int tLeft = 0;
inline int tRight = 0;
inline int tTop = 0;
inline int tBottom = 0;
inline int tRooms = 0;
inline int lAltarX = 0;
inline int lAltarY = 0;

// The dungeon, on the left when its side is -1. dungeonX and dungeonY follow the builder as it digs.
inline int dungeonSide = 0;
inline int dungeonLocation = 0;
inline bool dungeonLake = false;
inline std::uint16_t crackedType = TileID::CrackedBlueDungeonBrick;
inline int dungeonX = 0;
inline int dungeonY = 0;
inline Vector2D lastDungeonHall{};
inline int dEnteranceX = 0;
inline bool dSurface = false;
inline double dxStrength1 = 0;
inline double dyStrength1 = 0;
inline double dxStrength2 = 0;
inline double dyStrength2 = 0;
inline int dMinX = 0;
inline int dMaxX = 0;
inline int dMinY = 0;
inline int dMaxY = 0;

// The dungeon's rooms, doors and platforms.
inline constexpr int maxDRooms = 100;
inline int numDRooms = 0;
inline Array<int, maxDRooms> dRoomX{};
inline Array<int, maxDRooms> dRoomY{};
inline Array<int, maxDRooms> dRoomSize{};
inline Array<bool, maxDRooms> dRoomTreasure{};
inline Array<int, maxDRooms> dRoomL{};
inline Array<int, maxDRooms> dRoomR{};
inline Array<int, maxDRooms> dRoomT{};
inline Array<int, maxDRooms> dRoomB{};
inline int numDDoors = 0;
inline Array<int, 500> DDoorX{};
inline Array<int, 500> DDoorY{};
inline Array<int, 500> DDoorPos{};
inline int numDungeonPlatforms = 0;
inline Array<int, 500> dungeonPlatformX{};
inline Array<int, 500> dungeonPlatformY{};

// Floating islands.
inline int skyLakes = 0;
inline bool generatedShadowKey = false;
inline int numIslandHouses = 0;
inline int skyIslandHouseCount = 0;
inline Array<bool, 30> skyLake{};
inline Array<int, 30> floatingIslandHouseX{};
inline Array<int, 30> floatingIslandHouseY{};
inline Array<int, 30> floatingIslandStyle{};

// Mountain caves, tunnels, ore patches and mushroom biomes.
inline int numMCaves = 0;
inline Array<int, 30> mCaveX{};
inline Array<int, 30> mCaveY{};
inline constexpr int maxTunnels = 50;
inline int numTunnels = 0;
inline Array<int, maxTunnels> tunnelX{};
inline constexpr int maxOrePatch = 50;
inline int numOrePatch = 0;
inline Array<int, maxOrePatch> orePatchX{};
inline constexpr int maxMushroomBiomes = 50;
inline int numMushroomBiomes = 0;
inline Array<Point, maxMushroomBiomes> mushroomBiomesPosition{};

// The fallen log.
inline int logX = 0;
inline int logY = 0;

// Lakes and oases.
inline constexpr int maxLakes = 50;
inline int numLakes = 0;
inline Array<int, maxLakes> LakeX{};
inline constexpr int maxOasis = 20;
inline constexpr int oasisHeight = 20;
inline int numOasis = 0;
inline Array<Point, maxOasis> oasisPosition{};
inline Array<int, maxOasis> oasisWidth{};

// The underworld's chests take these items in turn.
inline int hellChest = 0;
inline List<int> hellChestItem;

// The statues that may be placed, as tile and style, and the entries that come with a trap.
inline List<Point16> statueList;
inline List<int> StatuesWithTraps{4, 7, 10, 18};

// The side that the evil favours, and the shimmer lake.
inline bool crimsonLeft = true;
inline Vector2D shimmerPosition{};

} // namespace sod::GenVars
