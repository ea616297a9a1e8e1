/*
 * Leaves town NPC variations and pet unlocks unchanged; the bool passed by reference keeps the
 * caller's value.
 */
#include "game/npc/NPC.h"

namespace sod {

void NPC::GiveTownUniqueDataToNPCsThatNeedIt(int, int) {
    Pending();
}

bool NPC::RerollVariationForNPCType(int) {
    Pending();
    return false;
}

void NPC::UnlockOrExchangePet(bool&, int, const std::string&, int) {
    Pending();
}

} // namespace sod
