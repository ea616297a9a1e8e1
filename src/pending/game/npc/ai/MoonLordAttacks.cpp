/*
 * Splits attack setup into two calls, neither of which writes data itself.
 */
#include "game/npc/NPC.h"

namespace sod {

void NPC::InitializeMoonLordAttacks() {
    Pending();
}

void NPC::InitializeMoonLordAttacks2() {
    Pending();
}

} // namespace sod
