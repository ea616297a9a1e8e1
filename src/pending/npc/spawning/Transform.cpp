/*
 * Transformation methods that call Pending() and leave type and netID as they were, so an NPC
 * keeps its identity across them.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::Transform(int) {
    Pending();
}

void NPC::TransformVisuals(int, int) {
    Pending();
}

void NPC::AttemptToConvertNPCToEvil(bool) {
    Pending();
}

void NPC::GetShimmered() {
    Pending();
}

void NPC::TransformElderSlime(int) {
    Pending();
}

void NPC::TransformCopperSlime(int) {
    Pending();
}

} // namespace sod
