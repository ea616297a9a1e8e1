/*
 * Body-point queries call Pending() and then return value-initialised results.
 */
#include "player/Player.h"

namespace sod {

// An empty optional means no position; test it before dereferencing.
std::optional<Vector2> Player::HandPosition() const {
    Pending();
    return {};
}

std::optional<Vector2> Player::MouthPosition() const {
    Pending();
    return {};
}

// Returns a plain Vector2, so unlike the optional queries it can't signal that no position exists.
Vector2 Player::GetFrontHandPosition(CompositeArmStretchAmount, float) const {
    Pending();
    return {};
}

Vector2 Player::GetBackHandPosition(CompositeArmStretchAmount, float) const {
    Pending();
    return {};
}

} // namespace sod
