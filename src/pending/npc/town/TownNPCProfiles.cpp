/*
 * Returns head index 0 for every NPC.
 */
#include "npc/town/TownNPCProfiles.h"

namespace sod {

int TownNPCProfiles::GetHeadIndexSafe(const NPC&) {
    Pending();
    return {};
}

} // namespace sod
