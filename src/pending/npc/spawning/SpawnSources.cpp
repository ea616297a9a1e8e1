/*
 * Builds the source values that describe where a spawned entity came from. Every function calls
 * Pending() and returns a default-constructed IEntitySource, so the results do not tell one cause
 * from another.
 */
#include "npc/NPC.h"

namespace sod {

IEntitySource NPC::GetSpawnSourceForNPCFromNPCAI() const {
    Pending();
    return {};
}

IEntitySource NPC::GetSpawnSourceForProjectileNPC() const {
    Pending();
    return {};
}

IEntitySource NPC::GetSpawnSource_ForProjectile() const {
    Pending();
    return {};
}

IEntitySource NPC::GetSpawnSource_NPCHurt() const {
    Pending();
    return {};
}

IEntitySource NPC::GetItemSource_Loot() const {
    Pending();
    return {};
}

IEntitySource NPC::GetItemSource_Misc(int) const {
    Pending();
    return {};
}

// The index is unnamed and unused, so the source does not record which player was involved.
IEntitySource NPC::GetBossSpawnSource(int) {
    Pending();
    return {};
}

IEntitySource NPC::GetSpawnSource_NPCCatch(int) {
    Pending();
    return {};
}

IEntitySource NPC::GetSpawnSource_NPCRelease(int) {
    Pending();
    return {};
}

IEntitySource NPC::GetSpawnSourceForNaturalSpawn() {
    Pending();
    return {};
}

IEntitySource NPC::GetSpawnSourceForTownSpawn() {
    Pending();
    return {};
}

} // namespace sod
