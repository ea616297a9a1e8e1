#include "projectile/golf/GolfState.h"

namespace sod {

void GolfState::Update() {
    Pending();
}

void GolfState::CancelBallTracking() {
    Pending();
}

} // namespace sod
