/*
 * Shooting and minion aiming each come down to one Pending() call.
 */
#include "player/actions/Shooting.h"

namespace sod {

void ItemCheck_Shoot(Player&, int, Item&, int) {
    Pending();
}

void MinionNPCTargetAim(Player&, bool) {
    Pending();
}

} // namespace sod
