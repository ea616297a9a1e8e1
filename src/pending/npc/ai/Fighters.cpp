#include "npc/NPC.h"

namespace sod {

bool NPC::DespawnEncouragement_AIStyle3_Fighters_NotDiscouraged(int, Vector2, const NPC*) {
    Pending();
    return false;
}

} // namespace sod
