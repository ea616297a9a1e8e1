/*
 * Appearance helpers in which the colour filters return their input unchanged, so stacking them
 * does not shift the colour.
 */
#include "player/Player.h"

namespace sod {

void Player::UpdateVisibleAccessory(int, const Item&) {
    Pending();
}

void Player::DisplayDollUpdate() {
    Pending();
}

bool Player::CanVisuallyHoldItem(const Item&) const {
    Pending();
    return false;
}

Color Player::ChatColor() const {
    Pending();
    return {};
}

Color Player::GetDeathAlpha(Color newColor) const {
    Pending();
    return newColor;
}

// The float is ignored: 0.5 gives the same colour as 0, and the same as GetImmuneAlphaPure.
Color Player::GetImmuneAlpha(Color newColor, float) const {
    Pending();
    return newColor;
}

Color Player::GetImmuneAlphaPure(Color newColor, float) const {
    Pending();
    return newColor;
}

} // namespace sod
