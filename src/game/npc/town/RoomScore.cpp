// Where in a room a resident would stand, and what keeps it from living there at all.
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "game/entities/NPCPool.h"
#include "game/npc/town/RoomCheck.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/RoomScan.h"

namespace sod::WorldGen {
namespace {

using TileCounts = Array<int, TileID::Room>;

constexpr int kFairScore = 50;
/// Less evil than this around a room does no harm.
constexpr int kTolerableEvil = 50;
constexpr int kHopelessScore = -250;

struct Bounds {
    int startX, endX, startY, endY;
};

Bounds Housing_GetTestedRoomBounds() {
    const auto inside = [](int position, int size) { return Clamp(position, 5, size - 6); };
    return {inside(roomX1 - 46, Main::maxTilesX), inside(roomX2 + 46, Main::maxTilesX),
            inside(roomY1 - 44, Main::maxTilesY), inside(roomY2 + 44, Main::maxTilesY)};
}

/// The tiles in and around the room, by type.
TileCounts CountTilesAround() {
    const Bounds bounds = Housing_GetTestedRoomBounds();
    TileCounts counts{};
    for (int x = bounds.startX + 1; x < bounds.endX; x++) {
        for (int y = bounds.startY + 2; y < bounds.endY + 2; y++) {
            const Tile tile = Main::tile(x, y);
            if (tile.active()) {
                counts[tile.type()]++;
            }
        }
    }
    return counts;
}

int GetTileTypeCountByCategory(const TileCounts& counts, TileScanGroup group) {
    using namespace TileID;
    const auto sum = [&counts](std::initializer_list<int> types) {
        int total = 0;
        for (const int type : types) {
            total += counts[type];
        }
        return total;
    };
    // A sunflower makes up for five evil tiles.
    const int cheer = 5 * counts[Sunflower];
    switch (group) {
    case TileScanGroup::Corruption:
        return sum({CorruptGrass, CorruptPlants, Ebonstone, CorruptThorns, Ebonsand, CorruptIce, CorruptSandstone,
                    CorruptHardenedSand}) -
               cheer;
    case TileScanGroup::Crimson:
        return sum({CrimsonGrass, Crimstone, FleshIce, CrimsonSandstone, CrimsonHardenedSand, Crimsand,
                    CrimsonThorns}) -
               cheer;
    case TileScanGroup::Hallow:
        return sum({HallowedGrass, HallowedPlants, HallowedPlants2, Pearlstone, Pearlsand, HallowedIce, HallowSandstone,
                    HallowHardenedSand});
    case TileScanGroup::TotalGoodEvil:
        return GetTileTypeCountByCategory(counts, TileScanGroup::Hallow) -
               GetTileTypeCountByCategory(counts, TileScanGroup::Corruption) -
               GetTileTypeCountByCategory(counts, TileScanGroup::Crimson) - cheer;
    case TileScanGroup::None:
        break;
    }
    return 0;
}

bool Housing_CheckIfInRoom(int x, int y) {
    for (int i = 0; i < numRoomTiles; i++) {
        if (roomX[i] == x && roomY[i] == y) {
            return true;
        }
    }
    return false;
}

bool Housing_CheckIfIsCeiling(int x, int y) {
    for (int i = 0; i < roomCeilingsCount; i++) {
        if (roomCeilingX[i] == x) {
            return roomCeilingY[i] == y;
        }
    }
    return false;
}

/// Also notes who of another kind lives there.
bool ScoreRoom_IsThisRoomOccupiedBySomeone(int ignoreNPC, int npcTypeAsking) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (slot == ignoreNPC || !npc.active || !npc.townNPC || npc.homeless ||
            !Housing_CheckIfInRoom(npc.homeTileX, npc.homeTileY) ||
            !Housing_CheckIfInRoom(npc.homeTileX, npc.homeTileY - 1)) {
            continue;
        }
        if (!TownRoomManager::CanNPCsLiveWithEachOther(npcTypeAsking, npc)) {
            return true;
        }
        sharedRoomX = npc.homeTileX;
    }
    return false;
}

/// Three cells of firm ground with room above.
bool CanStandOn(int x, int y) {
    const int type = Main::tile(x, y).type();
    return IsSolidCell(x, y) && type != TileID::Bubble && !Main::tileSolidTop[type] && HasRoomToStand(x, y) &&
           IsSolidCell(x - 1, y) && IsSolidCell(x + 1, y);
}

bool IsDoor(int x, int y) {
    const int type = Main::tile(x, y).type();
    return type == TileID::ClosedDoor || type == TileID::TallGateClosed || type == TileID::TallGateOpen ||
           IsOpenDoorAnchorFrame(x, y);
}

int ScoreSpot(int x, int y, int baseScore) {
    int score = baseScore;
    int chests = 0;
    int above = 0;
    for (int k = x - 2; k <= x + 2; k++) {
        for (int l = y - 4; l < y; l++) {
            const Tile tile = Main::tile(k, l);
            const int type = tile.type();
            if (!tile.nactive() || TileID::Sets::IgnoredInHouseScore[type] ||
                (type == TileID::OpenDoor && !IsOpenDoorAnchorFrame(k, l))) {
                continue;
            }
            if (k == x) {
                above++;
            } else if (TileID::Sets::BasicChest[type]) {
                chests++;
            } else if (IsDoor(k, l)) {
                score -= 20;
            } else {
                score += Main::tileSolid[type] ? -5 : 5;
            }
        }
    }
    if (score > 0 && sharedRoomX >= 0 && Abs(sharedRoomX - x) < 3) {
        score = 1;
    }
    if (chests > 0 && score > 0) {
        score = Max(1, score - 30 * chests);
    }
    if (above > 0 && score > 0) {
        score = Max(0, score - 15 * above);
    }
    return score;
}

/// The spot belongs to this room, and not to the one above or below.
bool IsInsideThisRoom(int x, int y) {
    for (int headroom = 1; headroom <= 3; headroom++) {
        const Tile tile = Main::tile(x, y - headroom);
        if (!Housing_CheckIfInRoom(x, y - headroom) || (tile.active() && Main::tileSolid[tile.type()])) {
            return false;
        }
    }
    return Housing_CheckIfInRoom(x, y) && !Housing_CheckIfIsCeiling(x, y);
}

} // namespace

bool IsOpenDoorAnchorFrame(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int column = tile.frameX() % 72;
    return tile.active() && tile.type() == TileID::OpenDoor && (column < 18 || column > 53);
}

bool HasRoomToStand(int x, int floor) {
    return !Collision::SolidTiles(x - 1, x + 1, floor - 3, floor - 1);
}

void ScoreRoom(int ignoreNPC, int npcTypeAskingToScoreRoom) {
    roomOccupied = false;
    roomEvil = false;
    sharedRoomX = -1;
    if (ScoreRoom_IsThisRoomOccupiedBySomeone(ignoreNPC, npcTypeAskingToScoreRoom)) {
        roomOccupied = true;
        hiScore = -1;
        return;
    }

    hiScore = 0;
    const int evil = -GetTileTypeCountByCategory(CountTilesAround(), TileScanGroup::TotalGoodEvil);
    roomEvil = evil >= kTolerableEvil;
    const int baseScore = kFairScore - (roomEvil ? evil : 0);
    if (baseScore <= kHopelessScore) {
        hiScore = baseScore;
        return;
    }
    for (int x = roomX1 + 1; x < roomX2; x++) {
        for (int y = roomY1 + 2; y < roomY2 + 2; y++) {
            if (!CanStandOn(x, y)) {
                continue;
            }
            const int score = ScoreSpot(x, y, baseScore);
            if (score > hiScore && IsInsideThisRoom(x, y)) {
                hiScore = score;
                bestX = x;
                bestY = y;
            }
        }
    }
}

bool CheckSpecialTownNPCSpawningConditions(int type) {
    if (type != NPCID::Truffle) {
        return true;
    }
    // The first one looks for mushrooms above the ground.
    if (!NPC::unlockedTruffleSpawn && roomY2 > Main::worldSurface) {
        return false;
    }
    const TileCounts counts = CountTilesAround();
    return counts[TileID::MushroomGrass] + counts[TileID::MushroomPlants] + counts[TileID::MushroomTrees] +
               counts[TileID::MushroomVines] >=
           SceneMetrics::MushroomTileThreshold;
}

} // namespace sod::WorldGen
