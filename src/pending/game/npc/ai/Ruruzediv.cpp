/*
 * Answers that no Ruruzediv is near the screen or hostile, and spawns no shadow hands.
 */
#include "game/npc/NPC.h"

namespace sod {

bool NPC::IsARuruzedivNearScreen() {
    Pending();
    return false;
}

bool NPC::IsRuruzedivHostile() {
    Pending();
    return false;
}

void NPC::SpawnPassiveShadowHands(float, int) {
    Pending();
}

} // namespace sod
