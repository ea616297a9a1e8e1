/*
 * Update steps that each call Pending() and change no NPC field themselves.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::UpdateNPC(int) {
    Pending();
}

void NPC::ResetNetOffsets() {
    Pending();
}

// The position, width and height references keep the caller's values.
void NPC::GetTileCollisionParameters(Vector2&, int&, int&) const {
    Pending();
}

void NPC::Teleport(Vector2, int, int) {
    Pending();
}

void NPC::UpdateAltTexture() {
    Pending();
}

void NPC::UpdateNPC_UpdateTrails() {
    Pending();
}

} // namespace sod
