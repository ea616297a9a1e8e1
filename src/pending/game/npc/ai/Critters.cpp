/*
 * Serves critter helpers that find nothing: no effects, no cattail, no balloon passenger.
 */
#include "game/npc/NPC.h"

namespace sod {

void NPC::FairyEffects(Vector2, int) {
    Pending();
}

bool NPC::FindCattailTop(int, int, int&, int&) {
    Pending();
    // False leaves both reference arguments as passed, so the caller must not read them as a found
    // tile.
    return false;
}

NPC* NPC::AI_113_WindyBalloon_GetSlaveNPC() {
    Pending();
    return nullptr;
}

} // namespace sod
