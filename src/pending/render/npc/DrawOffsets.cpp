/*
 * Gives a height offset of 0 for any NPC, as a float made from empty braces is zero.
 */
#include "render/npc/DrawOffsets.h"

namespace sod {

float Main::NPCAddHeight(const NPC&) {
    Pending();
    return {};
}

} // namespace sod
