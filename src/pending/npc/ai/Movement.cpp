/*
 * Movement helpers that call Pending() and answer false where a result is expected.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::SimpleFlyMovement(Vector2, float) {
    Pending();
}

bool NPC::NPCCanStickToWalls() const {
    Pending();
    return false;
}

// The spot reference stays unwritten with the false result.
bool NPC::AI_AttemptToFindTeleportSpot(Vector2&, int, int, int, int, int, bool, bool) {
    Pending();
    return false;
}

} // namespace sod
