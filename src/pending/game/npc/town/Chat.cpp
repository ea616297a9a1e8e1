/*
 * Returns an empty string as the NPC's chat line, so callers need to cope with no text.
 */
#include "game/npc/NPC.h"

namespace sod {

std::string NPC::GetChat() {
    Pending();
    return {};
}

} // namespace sod
