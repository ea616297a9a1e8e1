/*
 * Finds no profile for a town NPC and gives head index zero.
 */
#include "game/npc/town/TownNPCProfiles.h"

namespace sod {

const ITownNPCProfile* TownNPCProfiles::GetProfile(int) {
    Pending();
    // Callers must test for null before using the profile.
    return nullptr;
}

int TownNPCProfiles::GetHeadIndexSafe(const NPC&) {
    Pending();
    return {};
}

} // namespace sod
