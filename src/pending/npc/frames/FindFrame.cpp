/*
 * Both frame methods call Pending() and assign no frame field.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::FindFrame() {
    Pending();
}

void NPC::SetFrameSize() {
    Pending();
}

} // namespace sod
