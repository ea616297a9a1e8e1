/*
 * Golf state hooks for updating, cancelling tracking and clearing the world; they take no input
 * and return nothing.
 */
#include "projectile/golf/GolfState.h"

namespace sod {

void GolfState::Update() {
    Pending();
}

void GolfState::CancelBallTracking() {
    Pending();
}

void GolfState::WorldClear() {
    Pending();
}

} // namespace sod
