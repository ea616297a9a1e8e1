/*
 * Records of player interaction: the writers call Pending() and store nothing, and both queries
 * answer false.
 */
#include "npc/NPC.h"

namespace sod {

void NPC::PlayerInteraction(int) {
    Pending();
}

void NPC::ApplyInteraction(int) {
    Pending();
}

bool NPC::AnyInteractions() const {
    Pending();
    return false;
}

bool NPC::GetWereThereAnyInteractions() const {
    Pending();
    return false;
}

void NPC::CopyInteractions(const NPC&) {
    Pending();
}

} // namespace sod
