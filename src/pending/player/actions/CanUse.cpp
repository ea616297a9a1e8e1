/*
 * Each check calls Pending() and then refuses: the answer is false whatever the item or flag.
 */
#include "player/Player.h"

namespace sod {

bool Player::CanUseItem() {
    Pending();
    return false;
}

bool Player::ItemCheck_CheckCanUse(Item&) {
    Pending();
    return false;
}

bool Player::HasAmmo(const Item&, bool) const {
    Pending();
    return false;
}

bool Player::SummonItemCheck(const Item&) const {
    Pending();
    return false;
}

} // namespace sod
