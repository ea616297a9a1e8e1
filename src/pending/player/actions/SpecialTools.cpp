/*
 * Tool-specific steps of item use that only call Pending(), apart from the bobber check, which
 * also returns a decision.
 */
#include "player/actions/SpecialTools.h"

namespace sod {

void ItemCheck_UseWiringTools(Player&, Item&) {
    Pending();
}

void ItemCheck_UseLawnMower(Player&, Item&) {
    Pending();
}

void ItemCheck_PlayInstruments(Player&, Item&) {
    Pending();
}

void ItemCheck_TryDestroyingDrones(Player&, Item&) {
    Pending();
}

void ItemCheck_UseTeleportRod(Player&, Item&) {
    Pending();
}

// Passes the earlier decision through: true stays true and false stays false, so this step vetoes
// nothing.
bool ItemCheck_CheckFishingBobbers(Player&, bool canUse) {
    Pending();
    return canUse;
}

} // namespace sod
