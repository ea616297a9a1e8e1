/*
 * Tests the resident's single home tile against an area around the local player; a negative slot
 * gives false before the array is read.
 */
#include "unwired/game/npc/town/NPCEvictable.h"

#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/state/WorldSize.h"

namespace sod::WorldGen {

bool IsNPCEvictable(int npcSlot) {
    if (npcSlot < 0) {
        return false;
    }
    const NPC& npc = Main::npc[npcSlot];
    Rectangle nearby = Main::LocalPlayer().Hitbox();
    // Half a screen is added on each side of the hitbox.
    nearby.Inflate(Main::LogicCheckScreenWidth / 2, Main::LogicCheckScreenHeight / 2);
    return nearby.Intersects({npc.homeTileX * kTileSize, npc.homeTileY * kTileSize, 16, 16});
}

} // namespace sod::WorldGen
