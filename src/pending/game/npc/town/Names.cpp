/*
 * Looks up and assigns NPC names, returning empty results and storing no name.
 */
#include "game/npc/NPC.h"

namespace sod {

std::optional<std::string> NPC::GetFirstNPCNameOrNull(int) {
    Pending();
    // Empty braces make a disengaged optional, not an optional holding an empty string, so
    // has_value() is false.
    return {};
}

std::string NPC::GetFullnameByID(int) {
    Pending();
    return {};
}

std::string NPC::getNewNPCName(int) {
    Pending();
    return {};
}

void NPC::setNPCName(const std::string&, int, bool) {
    Pending();
}

} // namespace sod
