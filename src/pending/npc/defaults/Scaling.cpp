/*
 * Supplies fixed scaling figures that do not depend on the NPC or the world.
 */
#include "npc/NPC.h"

namespace sod {

NPCSpawnParams NPC::GetMatchingSpawnParams() const {
    Pending();
    return {};
}

int NPC::GetActivePlayerCount() {
    Pending();
    return 1;
}

// Both balance factors are 1, so multiplying or dividing by them keeps a value: 40 * 1 stays 40.
float NPC::GetBalance() {
    Pending();
    return 1;
}

float NPC::GetMyBalance() const {
    Pending();
    return 1;
}

// Like the other damage helpers, returns 0 whatever values are passed in.
int NPC::GetAttackDamage_ScaledByStrength(float) const {
    Pending();
    return 0;
}

int NPC::GetAttackDamage_LerpBetweenFinalValues(float, float) const {
    Pending();
    return 0;
}

int NPC::GetAttackDamage_ForProjectiles(float, float) const {
    Pending();
    return 0;
}

int NPC::GetAttackDamage_ForProjectiles_MultiLerp(float, float, float) const {
    Pending();
    return 0;
}

} // namespace sod
