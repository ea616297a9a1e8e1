// The creatures that a film brings into the world.
#pragma once

#include "content/ids/Limits.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Cinematics {

/// A creature by its slot, which is empty once the creature is gone.
class CastMember {
public:
    CastMember() = default;
    explicit CastMember(int slot) : _slot(slot), _id(Main::npc[slot].entityId) {}

    NPC* Get() const {
        return _slot >= 0 && _slot < Main::maxNPCs && Main::npc[_slot].active && Main::npc[_slot].entityId == _id
                   ? &Main::npc[_slot]
                   : nullptr;
    }
    void Dismiss() const {
        if (NPC* npc = Get()) {
            npc->active = false;
        }
    }

private:
    int _slot = -1;
    std::int64_t _id = 0;
};

/// The ground below a point.
inline Vector2 FindFloorAt(Vector2 position) {
    const int column = ToInt(position.X) / kTileSize;
    int row = ToInt(position.Y) / kTileSize;
    while (row < Main::maxTilesY && !WorldGen::SolidTile(column, row)) {
        row++;
    }
    return {ToInt(position.X), row * kTileSize};
}

inline CastMember Summon(int type, Vector2 place, int firstSlot) {
    return CastMember(NPC::NewNPC(EntitySource_Film(), ToInt(place.X), ToInt(place.Y), type, firstSlot));
}

/// Nothing that happens in the scene may harm or move it.
inline void Protect(NPC& npc) {
    npc.knockBackResist = 0;
    npc.immortal = npc.dontTakeDamage = true;
    npc.takenDamageMultiplier = 0;
    npc.immune[255] = 100000;
}

} // namespace sod::Cinematics
