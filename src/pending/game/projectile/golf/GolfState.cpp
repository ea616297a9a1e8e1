/*
 * Describes a golf game with no ball in play. The queries read no stored state, so hitting,
 * resetting or clearing beforehand does not alter what they return.
 */
#include "game/projectile/golf/GolfState.h"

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

void GolfState::SetScoreTime() {
    Pending();
}

bool GolfState::IsTrackingBall() const {
    Pending();
    return false;
}

bool GolfState::ShouldCameraTrackBallLastKnownLocation() const {
    Pending();
    return false;
}

Projectile* GolfState::GetLastHitBall() const {
    Pending();
    return {};
}

std::optional<Vector2> GolfState::GetLastBallLocation() const {
    Pending();
    // Yields an empty optional, which callers can tell apart from a ball lying at (0, 0).
    return {};
}

void GolfState::ResetGolfBall() {
    Pending();
}

} // namespace sod
