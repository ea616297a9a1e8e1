#include "game/world/editing/HitTile.h"

#include "base/core/SharedValue.h"
#include "content/ids/WallID.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// Never the same twice running. Players are also made on the threads that load them.
int NextCrackStyle() {
    // The first players are made before `main`, when an unseeded generator would escape the fixed-step clock.
    thread_local UnifiedRandom rand(1);
    thread_local int lastCrack = -1;
    const int draw = rand.Next(3);
    lastCrack = draw >= lastCrack ? draw + 1 : draw;
    return lastCrack;
}

/// Damage heals ever faster once the blows have stopped.
int HealingAt(int timeToLive) {
    return timeToLive < 12 ? 10 : timeToLive < 24 ? 7 : timeToLive < 36 ? 5 : timeToLive < 48 ? 2 : 0;
}

/// Ages a record; false when it has run its course.
bool Age(HitTile::Record& record) {
    --record.timeToLive;
    record.damage -= HealingAt(record.timeToLive);
    const Tile tile = Main::tile(record.x, record.y);
    return record.timeToLive > 0 && record.damage >= 0 &&
           (record.type == HitTile::TILE ? tile.active() : tile.wall() != WallID::None);
}

} // namespace

HitTile::HitTile() {
    for (int id = 0; id <= MAX_HITTILES; ++id) {
        ClearEntryData(id);
        order[id] = id;
    }
}

int HitTile::HitObject(int x, int y, int hitType) {
    if (const int id = TryFinding(x, y, hitType); id >= 0) {
        return id;
    }
    UpdatePosition(bufferLocation(), x, y);
    HitTileObjectData[bufferLocation()].type = hitType;
    return bufferLocation();
}

int HitTile::TryFinding(int x, int y, int hitType) const {
    for (const int id : order) {
        const Record& record = HitTileObjectData[id];
        if (record.type == hitType && record.x == x && record.y == y) {
            return id;
        }
        if (record.type == UNUSED && id != bufferLocation()) {
            break;
        }
    }
    return -1;
}

int HitTile::AddDamage(int tileId, int damageAmount, bool updateAmount) {
    if (!order.IndexInRange(tileId) || (damageAmount == 0 && tileId == bufferLocation())) {
        return 0;
    }
    Record& record = HitTileObjectData[tileId];
    const int damage = record.damage + damageAmount;
    if (updateAmount) {
        record.damage = damage;
        record.timeToLive = TIMETOLIVE;
        record.animationTimeElapsed = 0;
        SortSlots(tileId);
    }
    return damage;
}

void HitTile::SortSlots(int tileId) {
    if (tileId == bufferLocation()) {
        // The record that has gone longest without a blow becomes the spare.
        std::rotate(order.begin(), order.end() - 1, order.end());
        ClearEntryData(bufferLocation());
        return;
    }
    const auto position = std::ranges::find(order, tileId);
    std::rotate(order.begin() + 1, position, position + 1);
}

void HitTile::UpdatePosition(int tileId, int x, int y) {
    if (order.IndexInRange(tileId)) {
        HitTileObjectData[tileId].x = x;
        HitTileObjectData[tileId].y = y;
    }
}

void HitTile::Clear(int tileId) {
    if (!order.IndexInRange(tileId)) {
        return;
    }
    ClearEntryData(tileId);
    if (tileId != bufferLocation()) {
        const auto position = std::ranges::find(order, tileId);
        std::rotate(position, position + 1, order.end());
    }
}

void HitTile::ClearEntryData(int tileId) {
    HitTileObjectData[tileId] = {.crackStyle = NextCrackStyle()};
}

void HitTile::TryClearingAndPruning(int x, int y, int hitType) {
    if (const int id = TryFinding(x, y, hitType); id >= 0) {
        Clear(id);
        Prune();
    }
}

void HitTile::ClearThisTile(int x, int y) {
    for (int id = 0; id <= MAX_HITTILES; ++id) {
        const Record& record = HitTileObjectData[id];
        if (record.type != UNUSED && record.x == x && record.y == y) {
            Clear(id);
            Prune();
        }
    }
}

void HitTile::ClearAllTilesAtThisLocation(int x, int y) {
    const int players = ReadShared(Main::maxActivePlayers);
    for (int slot = 0; slot < players; ++slot) {
        if (Main::player[slot].active) {
            Main::player[slot].hitTile.ClearThisTile(x, y);
        }
    }
}

void HitTile::Prune() {
    bool cleared = false;
    for (int id = 0; id <= MAX_HITTILES; ++id) {
        if (HitTileObjectData[id].type != UNUSED && !Age(HitTileObjectData[id])) {
            ClearEntryData(id);
            cleared = true;
        }
    }
    if (cleared) {
        std::stable_partition(order.begin() + 1, order.end(),
                              [&](int id) { return HitTileObjectData[id].type != UNUSED; });
    }
}

} // namespace sod
