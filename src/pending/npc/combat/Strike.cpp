/*
 * Strike methods that call Pending() and leave life and immunity fields alone.
 */
#include "npc/NPC.h"

namespace sod {

// Returns 0 for any damage, as StrikeNPCNoInteraction does, so summing the results adds nothing.
double NPC::StrikeNPC(int, float, int, bool, bool, bool) {
    Pending();
    return 0;
}

double NPC::StrikeNPCNoInteraction(int, float, int, bool, bool, bool) {
    Pending();
    return 0;
}

void NPC::GetImmuneTime(int, int) {
    Pending();
}

bool NPC::HittableForOnHitRewards() const {
    Pending();
    return false;
}

int NPC::checkArmorPenetration(int, float) const {
    Pending();
    return 0;
}

void NPC::PopAllAttachedProjectilesAndTakeDamageForThem() {
    Pending();
}

} // namespace sod
