/*
 * Grapple routines only call Pending(), and the hook search returns null, so check it before use.
 */
#include "player/Player.h"

namespace sod {

void Player::FireGrapple(Item&) {
    Pending();
}

void Player::GrappleMovement() {
    Pending();
}

Item* Player::QuickGrapple_GetItemToUse() {
    Pending();
    return nullptr;
}

void Player::DoQueenSlimeHookTeleport(Vector2) {
    Pending();
}

} // namespace sod
