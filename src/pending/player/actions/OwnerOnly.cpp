/*
 * The mana checks answer false after Pending(), whatever the amount or flags; the channel hooks
 * only call Pending().
 */
#include "player/Player.h"

namespace sod {

bool Player::CheckMana(int, bool, bool) {
    Pending();
    return false;
}

bool Player::ItemCheck_PayMana(Item&, bool) {
    Pending();
    return false;
}

void Player::TryUpdateChannel(const Projectile&) {
    Pending();
}

void Player::TryCancelChannel(const Projectile&) {
    Pending();
}

} // namespace sod
