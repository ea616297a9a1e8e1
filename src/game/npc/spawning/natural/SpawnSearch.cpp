/*
 * Finds a tile near the player where a creature could appear, then works out what kind of place it
 * is. `FindSpawnTile` sets the ranges, tries random tiles and rejects unsuitable ones;
 * `SurveySpawnTile` reads the chosen tile, so it may run only after a successful search. Results
 * go into the attempt, while the ranges are statics of `NPC`. In an upside-down world the survey
 * also rewrites the global weather and time of day.
 */
#include "game/npc/spawning/natural/SpawnSearch.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallSets.h"
#include "game/entities/Item.h"
#include "game/npc/spawning/natural/SpawnAttempt.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/OceanDepths.h"

namespace sod::Spawning {
namespace {

constexpr int kSearchTries = 50;

/// The tile of the player's top left corner.
Point CornerTile(const Player& player) {
    // Ranges and safe distances are measured from this corner, not from the player's middle as
    // `playerTileX` is.
    return {ToInt(player.position.X / kTileSize), ToInt(player.position.Y / kTileSize)};
}

/// What half a screen is divided by to give how much further the player can look; nothing for the naked eye.
std::optional<double> FarSightDivisor(const Player& player) {
    // A smaller divisor sees further, so a scope on a sniper rifle improves 1.5 to 1.25.
    // Binoculars stay at 1.5 with or without a scope.
    switch (player.HeldItem().type) {
    case ItemID::SniperRifle:
        return player.scope ? 1.25 : 1.5;
    case ItemID::Binoculars:
        return 1.5;
    default:
        return player.scope ? std::optional(2.0) : std::nullopt;
    }
}

// The same extra goes to the outer and the safe range, so far sight moves the spawning band
// outward without widening it. With 120 columns and a divisor of 1.5 the extra is 40: the ranges
// grow from 84 and 62 to 124 and 102.
void SetRanges(const Player& player) {
    constexpr int kColumns = NPC::sWidth / kTileSize;
    constexpr int kRows = NPC::sHeight / kTileSize;
    const std::optional<double> divisor = FarSightDivisor(player);
    const int extraX = divisor ? ToInt(kColumns * 0.5 / *divisor) : 0;
    const int extraY = divisor ? ToInt(kRows * 0.5 / *divisor) : 0;

    NPC::spawnRangeX = ToInt(kColumns * 0.7) + extraX;
    NPC::spawnRangeY = ToInt(kRows * 0.7) + extraY;
    NPC::safeRangeX = ToInt(kColumns * 0.52) + extraX;
    NPC::safeRangeY = ToInt(kRows * 0.52) + extraY;
}

bool IsHighEnoughForFlyers(const SpawnAttempt& attempt, int x, int y) {
    if (attempt.invasionNearby || attempt.townCritters) {
        return false;
    }
    // Until hard mode the sky over the first home is calm.
    const bool awayFromHome = x < Main::maxTilesX * 0.45 || x > Main::maxTilesX * 0.55;
    // Rows count downward, so a small `y` is high up. In hard mode a second, lower band opens,
    // reaching down to 0.45 of the surface's depth, but only for one try in ten.
    return (y < SkyLine() && (awayFromHome || Main::hardMode)) ||
           (y < Main::worldSurface * ToDouble(0.45f) && Main::hardMode && OneIn(10));
}

bool IsSafeColumn(const Player& player, int x) {
    return Abs(x - CornerTile(player).X) <= NPC::safeRangeX;
}

/// The row of the first ground from `y` down, unless that is too near the player.
std::optional<int> DropToGround(const Player& player, int x, int y, int endY) {
    for (int row = y; row < endY; row++) {
        if (WorldGen::IsSolidCell(x, row)) {
            // A tile is too near only when both its column and its row are within the safe range.
            // The drop then fails outright and does not look for a deeper floor.
            const bool tooNear = IsSafeColumn(player, x) && Abs(row - CornerTile(player).Y) <= NPC::safeRangeY;
            return tooNear ? std::nullopt : std::optional(row);
        }
    }
    return std::nullopt;
}

// Tests the box that rests on the ground row `y`. The right and bottom ends are exclusive, so the
// ground itself is not tested and `right` may equal the world's width.
bool HasRoomAbove(int x, int y) {
    const int left = x - NPC::spawnSpaceX / 2;
    const int right = x + NPC::spawnSpaceX / 2;
    const int top = y - NPC::spawnSpaceY;
    if (left < 0 || right > Main::maxTilesX || top < 0 || y > Main::maxTilesY) {
        return false;
    }
    for (int column = left; column < right; column++) {
        for (int row = top; row < y; row++) {
            if (WorldGen::IsSolidCell(column, row) || Main::tile(column, row).lava()) {
                return false;
            }
        }
    }
    return true;
}

// One try: pick a random open tile, then keep its row for a flyer or drop to the ground below it.
// House walls rule a tile out except in a tower zone. `skySpawn` and `inSafeColumn` are only ever
// switched on here, so what a failed try set carries over to the next.
bool TryRandomTile(SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    const Point corner = CornerTile(player);
    const int endY = Min(corner.Y + NPC::spawnRangeY, Main::maxTilesY);
    const int x =
        Main::rand().Next(Max(corner.X - NPC::spawnRangeX, 0), Min(corner.X + NPC::spawnRangeX, Main::maxTilesX));
    const int y = Main::rand().Next(Max(corner.Y - NPC::spawnRangeY, 0), endY);
    if (WorldGen::IsSolidCell(x, y) || (!attempt.inTowerZone && Main::wallHouse[Main::tile(x, y).wall()])) {
        return false;
    }

    const bool inSky = IsHighEnoughForFlyers(attempt, x, y);
    const std::optional<int> row = inSky ? y : DropToGround(player, x, y, endY);
    attempt.skySpawn |= inSky;

    // An idle player is spared what comes through walls.
    if (player.ZoneShadowCandle()) {
        // The shadow candle wins over idleness, and also lifts the ban that a nearby town may have
        // set in `WorkOutRates`.
        attempt.noDangerousSpawns = false;
    } else if (!attempt.skySpawn && player.afkCounter >= NPC::AFKTimeNeededForNoWorms) {
        attempt.noDangerousSpawns = true;
    }
    if (!row) {
        return false;
    }

    // Written before the room is checked, so after a failed try these fields may describe an
    // unusable tile. Only a true result vouches for them.
    attempt.spawnTileX = x;
    attempt.spawnTileY = *row;
    attempt.groundType = Main::tile(x, *row).type();
    attempt.inSafeColumn |= IsSafeColumn(player, x);
    return HasRoomAbove(x, *row);
}

bool NoteRareStone(SpawnAttempt& attempt, int x, int y) {
    const int type = Main::tile(x, y).type();
    attempt.marble |= type == TileID::Marble;
    attempt.granite |= type == TileID::Granite;
    return type == TileID::Marble || type == TileID::Granite;
}

/// Samples a square around a tile, which shrinks to stay `margin` tiles inside the world's far edges.
void SampleForRareStone(SpawnAttempt& attempt, Point middle, IntRange radii, IntRange steps, int margin) {
    // Capping the radius at the middle's own coordinates keeps the near edges at 0 or above. At
    // the far edge, with a width of 4200, a middle of 4190, a radius of 25 and a margin of 1, the
    // radius becomes 9 and the last column 4199.
    int radius = Min(Main::rand().Next(radii), Min(middle.X, middle.Y));
    if (middle.X + radius >= Main::maxTilesX) {
        radius = Main::maxTilesX - middle.X - margin;
    }
    if (middle.Y + radius >= Main::maxTilesY) {
        radius = Main::maxTilesY - middle.Y - margin;
    }

    const int columnStep = Main::rand().Next(steps);
    for (int x = middle.X - radius; x <= middle.X + radius; x += columnStep) {
        // A new step for each column keeps the samples from forming a regular grid. It is a sparse
        // probe, so a small patch of stone can be missed.
        const int rowStep = Main::rand().Next(steps);
        for (int y = middle.Y - radius; y <= middle.Y + radius; y += rowStep) {
            NoteRareStone(attempt, x, y);
        }
    }
}

void LookForMarbleAndGranite(SpawnAttempt& attempt) {
    const Point spawn{attempt.spawnTileX, attempt.spawnTileY};
    // The 8 pixels reach into the tile underfoot: with tiles of 16 pixels and feet at 1600, 1608 /
    // 16 gives row 100, which begins right there.
    const Point feet{attempt.playerTileX, ToInt(attempt.player.Bottom().Y + 8) / kTileSize};
    // Sampling is the fallback: one direct hit, on the spawn tile or under the player's feet, is
    // enough to skip it.
    if (!NoteRareStone(attempt, spawn.X, spawn.Y) && !NoteRareStone(attempt, feet.X, feet.Y)) {
        SampleForRareStone(attempt, spawn, {20, 30}, {1, 3}, 1);
        SampleForRareStone(attempt, feet, {30, 60}, {3, 6}, 2);
    }
}

/// Mowed grass keeps off one spawn in ten, in quiet times.
bool IsDeterredByLawn(const SpawnAttempt& attempt) {
    const bool event = Main::bloodMoon || Main::eclipse || Main::invasionType > 0 || Main::pumpkinMoon ||
                       Main::snowMoon || Main::slimeRain;
    return IsAnyOf(attempt.groundType, {TileID::GolfGrass, TileID::GolfGrassHallowed}) && !event &&
           Main::rand().Next(100) < 10;
}

/// Mostly by the wall behind the player, and now and then by those around the spawn tile.
template <class WallTest>
bool IsInCaveOf(const SpawnAttempt& attempt, WallTest isCaveWall) {
    if (attempt.invasionNearby || attempt.player.ZoneDungeon()) {
        return false;
    }
    // Two times in three only the player's wall is asked, so a spawn tile outside the cave can
    // still count as inside it. Otherwise one matching wall in the square around the spawn tile is
    // enough.
    if (!OneIn(3)) {
        const Point corner = CornerTile(attempt.player);
        return isCaveWall(Main::tile(corner.X, corner.Y).wall());
    }

    const int reach = Main::rand().Next(5, 15);
    if (attempt.spawnTileX - reach < 0 || attempt.spawnTileX + reach >= Main::maxTilesX) {
        return false;
    }
    for (int x = attempt.spawnTileX - reach; x < attempt.spawnTileX + reach; x++) {
        for (int y = attempt.spawnTileY - reach; y < attempt.spawnTileY + reach; y++) {
            if (isCaveWall(Main::tile(x, y).wall())) {
                return true;
            }
        }
    }
    return false;
}

// The depth is tested first, so no roll is spent where the cave cannot be. Each kind rolls for
// itself. Except in a `hungerwildWorld` the rock layer parts them, and at most one of the two can
// hold.
void SurveyCaves(SpawnAttempt& attempt) {
    const int y = attempt.spawnTileY;
    const bool spiderDepth = y < Main::UnderworldLayer() && (Main::hungerwildWorld || y > Main::rockLayer);
    attempt.spiderCave = spiderDepth && IsInCaveOf(attempt, [](int wall) { return wall == WallID::SpiderUnsafe; });

    const bool desertDepth = y > 200 && y < Main::rockLayer;
    attempt.desertCave = desertDepth && IsInCaveOf(attempt, [](int wall) {
                             return WallID::Sets::AllowsUndergroundDesertEnemiesToSpawn[wall];
                         });
}

bool IsOceanFloor(const SpawnAttempt& attempt) {
    const int x = attempt.spawnTileX;
    const int y = attempt.spawnTileY;
    const bool nearEdge = x < WorldGen::oceanDistance || x > Main::maxTilesX - WorldGen::oceanDistance;
    // There are two ways to qualify: any kind of sand near the world's edge and above the rock
    // layer, or plain sand wherever `oceanDepths` agrees.
    return (nearEdge && Main::tileSand[attempt.groundType] && y < Main::rockLayer) ||
           (attempt.groundType == TileID::Sand && WorldGen::oceanDepths(x, y));
}

/// The caverns stand in for the surface, the dirt layer for the caverns, and on top it is always a dry night.
void TurnUpsideDown(SpawnAttempt& attempt) {
    const int x = attempt.spawnTileX;
    const int y = attempt.spawnTileY;
    // Taken before the lines below switch the rain off, so the attempt still knows about the real
    // weather.
    attempt.rainy = Main::raining;
    attempt.aboveCaverns = y > Main::rockLayer && y <= Main::maxTilesY - 190;
    attempt.belowRock = y > Main::worldSurface && y < Main::rockLayer;
    if (y < Main::worldSurface + 5) {
        // These are the globals themselves, not fields of the attempt, so whatever reads them
        // afterwards sees the changed weather and hour.
        Main::raining = false;
        Main::cloudAlpha = 0;
        Main::dayTime = false;
    }

    if (attempt.player.ZoneCorrupt() || attempt.player.ZoneCrimson()) {
        attempt.ocean = false;
        attempt.beach = false;
    }
    const bool awayFromHome = x < Main::maxTilesX * 0.43 || x > Main::maxTilesX * 0.57;
    if (awayFromHome && y > Main::rockLayer - 200 && y < Main::UnderworldLayer()) {
        // Two separate rolls that can only add: a tile may become ocean, beach, both or neither,
        // and a flag that is already set stays.
        attempt.ocean |= OneIn(2);
        attempt.beach |= OneIn(2);
    }

    if (y <= Main::rockLayer - 20) {
        return;
    }
    // Two times in three this depth plays the surface, with a coin toss for day or night. When
    // that roll fails, or further down, only a blood moon or a daytime eclipse over the heartland
    // still makes it surface.
    if (y <= Main::maxTilesY - 190 && !OneIn(3)) {
        attempt.surface = true;
        Main::dayTime = OneIn(2);
    } else if ((Main::bloodMoon || (Main::eclipse && Main::dayTime)) && IsUpsideDownHeartland(x)) {
        attempt.surface = true;
    }
}

} // namespace

bool FindSpawnTile(SpawnAttempt& attempt) {
    SetRanges(attempt.player);
    bool found = false;
    for (int tries = 0; tries < kSearchTries && !found; tries++) {
        found = TryRandomTile(attempt);
    }
    // The safe range concerns this player alone, so the tile is now checked against everyone's
    // screen. A tile that fails here ends the attempt; the search does not resume.
    if (!found || IsOnAnyScreen(attempt.spawnTileX, attempt.spawnTileY)) {
        return false;
    }

    const Tile above = Main::tile(attempt.spawnTileX, attempt.spawnTileY - 1);
    // In the dungeon the ground must be dungeon brick with a wall behind the space above it, which
    // keeps its creatures off other ground and out of the open.
    const bool dungeonOk =
        !attempt.player.ZoneDungeon() || (Main::tileDungeon[attempt.groundType] && above.wall() != WallID::None);
    // A single wet tile is not enough: the two tiles above the ground must both hold liquid. Honey
    // and shimmer pass this test and are turned down just below, while lava does not count as
    // water.
    attempt.water =
        above.liquid() > 0 && Main::tile(attempt.spawnTileX, attempt.spawnTileY - 2).liquid() > 0 && !above.lava();
    const bool wrongLiquid = attempt.water && (above.honey() || above.shimmer());

    LookForMarbleAndGranite(attempt);
    return !IsDeterredByLawn(attempt) && dungeonOk && !wrongLiquid;
}

void SurveySpawnTile(SpawnAttempt& attempt) {
    const int x = attempt.spawnTileX;
    const int y = attempt.spawnTileY;
    if (Main::remixWorld) {
        // This has to come before anything is read, since `TurnUpsideDown` changes global state
        // further down.
        NPC::ResetRemixHax();
    }
    SurveyCaves(attempt);

    // Living wood behind the spawn tile or two tiles above it takes precedence over the wall
    // directly above, so a gap in the trunk's wall still counts as being inside the tree.
    const bool inLivingTree =
        attempt.Wall() == WallID::LivingWoodUnsafe || Main::tile(x, y - 2).wall() == WallID::LivingWoodUnsafe;
    attempt.wallAbove = inLivingTree ? WallID::LivingWoodUnsafe : Main::tile(x, y - 1).wall();

    // The layers overlap on purpose of their tests: a row exactly at the rock layer is both above
    // the caverns and below the rock.
    attempt.surface = y <= Main::worldSurface;
    attempt.aboveCaverns = y <= Main::rockLayer;
    attempt.belowRock = y >= Main::rockLayer;
    attempt.ocean = IsOceanFloor(attempt);
    attempt.beach = attempt.surface && IsBeachColumn(x);
    attempt.rainy = Main::cloudAlpha > 0;
    if (Main::remixWorld) {
        // Must follow the plain assignments, because it overwrites some of them and only adds to
        // or keeps others, such as `ocean` and `surface`.
        TurnUpsideDown(attempt);
    }
    attempt.spawnGroundType = SpawnNPC_TryFindingProperGroundTileType(attempt.groundType, x, y);
}

} // namespace sod::Spawning
