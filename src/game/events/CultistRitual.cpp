#include "game/events/CultistRitual.h"

#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/editing/TileVisibility.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

bool IsFloor(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return WorldGen::SolidTile(x, y) || (tile.active() && TileID::Sets::Platforms[tile.type()]);
}

/// Whether there is room beside a person whose head is in that row. A door of the dungeon may hang there.
bool IsFreeBeside(int x, int y) {
    return !Collision::SolidTiles(x, x, y, y + 1) || Main::tile(x, y).type() == TileID::ClosedDoor;
}

/// Room for a person whose head is in that row. Only the corners at the feet may be filled.
bool HasHeadroom(int x, int y) {
    return !Collision::SolidTiles(x, x, y, y + 2) && IsFreeBeside(x - 1, y) && IsFreeBeside(x + 1, y);
}

bool CheckRitual(int x, int y) {
    if (CultistRitual::delay != 0 || !Main::hardMode || !NPC::downedGolemBoss || !NPC::downedBoss3 || y <= 6 ||
        WorldGen::SolidTile(x, y - 7) || NPC::AnyNPCs(NPCID::CultistTablet)) {
        return false;
    }
    List<Point> places;
    return CultistRitual::CheckFloor({x * kTileSize + 8, y * kTileSize - 99}, places);
}

/// They never gather where a player would see them appear.
void TrySpawning(int x, int y) {
    if (!WorldGen::PlayerLOS(x - 6, y) && !WorldGen::PlayerLOS(x + 6, y) && CheckRitual(x, y)) {
        NPC::NewNPC(EntitySource_WorldEvent(), x * kTileSize + 8, y * kTileSize - 72, NPCID::CultistTablet);
    }
}

} // namespace

void CultistRitual::UpdateTime() {
    if (Main::NetClientOnly()) {
        return;
    }
    delay = Max(delay - Main::dayRate, 0);
    recheck = Max(recheck - Main::dayRate, 0);
    if (delay != 0 || recheck != 0) {
        return;
    }
    recheck = recheckStart;
    if (NPC::AnyDanger()) {
        recheck *= 6;
    } else {
        TrySpawning(Main::dungeonX, Main::dungeonY);
    }
}

void CultistRitual::TabletDestroyed() {
    delay = respawnDelay;
}

bool CultistRitual::CheckFloor(Vector2 center, List<Point>& spawnPoints) {
    spawnPoints.Clear();
    const Point middle = center.ToTileCoordinates();
    for (const int offset : {-10, -6, 6, 10}) {
        const int x = middle.X + offset;
        for (int y = middle.Y - 8; y <= middle.Y + 8; ++y) {
            if (IsFloor(x, y + 3) && HasHeadroom(x, y)) {
                spawnPoints.Add({x, y + 3});
                break;
            }
        }
    }
    if (spawnPoints.Count() == 4) {
        return true;
    }
    spawnPoints.Clear();
    return false;
}

} // namespace sod
