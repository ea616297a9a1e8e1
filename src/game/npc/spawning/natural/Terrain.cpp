/*
 * Answers questions about the shape of the world by reading tiles, walls, liquid and players, and
 * changes none of them. Some answers only compare a position with limits such as worldSurface and
 * maxTilesX. The others scan: down a column for ground or sand, up one for the top of the water,
 * or through the players for a screen that a tile touches. Nothing is kept between calls, so an
 * answer holds only until the world changes.
 */
#include "game/npc/spawning/natural/Terrain.h"

#include "content/ids/AllWalls.h"
#include "content/ids/Limits.h"
#include "content/ids/TileSets.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {

bool NPC::IsValidSpawningGroundTile(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return WorldGen::SolidOrSlopedTile(tile) && !TileID::Sets::IsSkippedForNPCSpawningGroundTypeCheck[tile.type()];
}

namespace Spawning {
namespace {

bool IsSand(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && TileID::Sets::Conversion::Sand[tile.type()];
}

// Counts unbroken sand from the neighboring tile outwards and stops at the first gap or at four.
int SandBeside(int x, int y, int direction) {
    int run = 0;
    while (run < 4 && IsSand(x + (run + 1) * direction, y)) {
        run++;
    }
    return run;
}

} // namespace

double SkyLine() {
    return Main::worldSurface * ToDouble(0.35f);
}

double MiddleOfDirtLayer() {
    return (Main::worldSurface + Main::rockLayer) / 2;
}

double MiddleOfCaverns() {
    return (Main::rockLayer + Main::maxTilesY) / 2;
}

bool IsFarFromTheMiddle(int x) {
    const int half = Main::maxTilesX / 2;
    // With 4200 columns, half is 2100, so a column must be more than 693 from the middle.
    return ToFloat(Abs(x - half)) / ToFloat(half) > 0.33f;
}

bool IsBeachColumn(int x) {
    return x < WorldGen::beachDistance || x > Main::maxTilesX - WorldGen::beachDistance;
}

bool IsOverUpsideDownHome(const Player& player) {
    // With 8400 columns the band runs from 3326 to 5124; IsUpsideDownHeartland widens it to 3242
    // and 5208.
    const double x = ToDouble(player.Center().X) / kTileSize;
    return Main::remixWorld && x > Main::maxTilesX * 0.39 + 50 && x < Main::maxTilesX * 0.61;
}

bool IsUpsideDownHeartland(int x) {
    return Main::remixWorld && x > Main::maxTilesX * 0.38 + 50 && x < Main::maxTilesX * 0.62;
}

bool IsOnAnyScreen(int x, int y) {
    const Rectangle cell{x * kTileSize, y * kTileSize, 16, 16};
    for (int index = 0; index < Main::maxPlayers; index++) {
        const Player& player = Main::player[index];
        if (!player.active) {
            continue;
        }
        // Half a screen plus the safe range, so a tile a little outside the view still counts as
        // seen. Dead players count too, as only `active` is tested.
        const int reachX = NPC::sWidth / 2 + NPC::safeRangeX;
        const int reachY = NPC::sHeight / 2 + NPC::safeRangeY;
        const Vector2 corner = player.Center() - Vector2(ToFloat(reachX), ToFloat(reachY));
        if (cell.Intersects({ToInt(corner.X), ToInt(corner.Y), 2 * reachX, 2 * reachY})) {
            return true;
        }
    }
    return false;
}

int SpawnNPC_TryFindingProperGroundTileType(int spawnTileType, int x, int y) {
    if (NPC::IsValidSpawningGroundTile(x, y)) {
        return spawnTileType;
    }
    // Looks at most 29 rows down.
    for (int row = y + 1; row < y + 30; row++) {
        if (NPC::IsValidSpawningGroundTile(x, row)) {
            return Main::tile(x, row).type();
        }
    }
    return spawnTileType;
}

bool SpawnTileOrAboveHasAnyWallInSet(int x, int y, const Array<bool, WallID::Room>& wallTypes) {
    const auto marked = [&](int row) {
        const int wall = Main::tile(x, row).wall();
        // The table covers only ids below Count, so higher ones count as unmarked.
        return wall < WallID::Count && wallTypes[wall];
    };
    // The bounds test comes first because the row above is read as well.
    return WorldGen::InWorld(x, y, 2) && (marked(y) || marked(y - 1));
}

bool Spawning_SandstoneCheck(int x, int y) {
    if (!WorldGen::InWorld(x, y, 10)) {
        return false;
    }
    int sand = 0;
    for (int row = y; row < y + 8 && IsSand(x, row); row++) {
        // A row adds at most 9, itself and four on each side. Five full rows make 45 and pass the
        // usual 40; four make 36 and do not. A gap in the middle column ends the count.
        sand += 1 + SandBeside(x, row, 1) + SandBeside(x, row, -1);
    }
    return sand >= (Main::remixWorld ? 10 : 40);
}

WaterSurface FindWaterSurface(int x, int floorY, bool avoidHouses) {
    constexpr int kDeepestWater = 48;
    const auto open = [x](int row) { return !WorldGen::SolidTile(x, row); };
    const auto allowed = [=](int row) { return !avoidHouses || !Main::wallHouse[Main::tile(x, row).wall()]; };

    // Climbs to the first row with no liquid above it and open tiles around it. With the water's
    // top at row 180 and the floor well below, surfaceRow is 181 and clearRow 183. The search ends
    // there even if a house wall rules out both rows, which then stay -1.
    for (int row = floorY; row >= floorY - kDeepestWater; row--) {
        if (Main::tile(x, row - 1).liquid() == 0 && open(row - 1) && open(row) && open(row + 1)) {
            WaterSurface found;
            if (allowed(row + 1)) {
                found.surfaceRow = Min(row + 1, floorY);
            }
            if (open(row + 2) && open(row + 3) && allowed(row + 3)) {
                found.clearRow = Min(row + 3, floorY);
            }
            return found;
        }
    }
    return {};
}

} // namespace Spawning

} // namespace sod
