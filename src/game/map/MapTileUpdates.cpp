#include "game/world/framing/MapTileUpdates.h"

#include "base/core/SharedValue.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::WorldGen {

bool CacheUpdateMapTile(int i, int j) {
    // A worker that builds or loads the world may frame while the main thread replays, so the count is read once.
    const int count = ReadShared(CachedMapTileUpdateCount);
    if (count >= CachedMapTileUpdates.Length()) {
        return false;
    }
    WriteShared(CachedMapTileUpdates[count], static_cast<uint32_t>(j) << 16 | (static_cast<uint32_t>(i) & 0xFFFF));
    WriteShared(CachedMapTileUpdateCount, count + 1);
    return true;
}

void PerformCachedMapTileUpdates() {
    for (int index = 0; index < ReadShared(CachedMapTileUpdateCount); ++index) {
        const uint32_t entry = ReadShared(CachedMapTileUpdates[index]);
        UpdateMapTile(static_cast<int>(entry & 0xFFFF), static_cast<int>(entry >> 16));
    }
    // Those who share the screen draw in turn, and each has a map of their own.
    const auto& users = UserManagement::LocalUsers;
    if (users.empty() || LocalUser::Active == users.Last().get()) {
        WriteShared(CachedMapTileUpdateCount, 0);
    }
}

bool UpdateMapTile(int i, int j, bool addToList) {
    if (Main::dedServ || noMapUpdate || gen || !Main::mapEnabled() || Main::refreshMap() || !InWorld(i, j)) {
        return false;
    }
    WorldMap& map = Main::Map();
    if (!map.IsRevealed(i, j) || !map.UpdateType(i, j) || !addToList) {
        return false;
    }
    MapHelper::ChangedCells& changed = MapHelper::changedCells.Mine();
    if (changed.numUpdateTile < MapHelper::maxUpdateTile - 1) {
        changed.updateTileX[changed.numUpdateTile] = ToShort(i);
        changed.updateTileY[changed.numUpdateTile] = ToShort(j);
        ++changed.numUpdateTile;
    } else {
        Main::refreshMap() = true;
    }
    return true;
}

} // namespace sod::WorldGen
