/*
 * Reports that no mech queen is up.
 */
#include "game/npc/NPC.h"

namespace sod {

bool NPC::IsMechQueenUp() {
    Pending();
    return false;
}

Vector2 NPC::GetMechQueenCenter() const {
    Pending();
    // The NPC's own centre keeps position arithmetic local; a zero vector would point at the world
    // origin.
    return Center();
}

} // namespace sod
