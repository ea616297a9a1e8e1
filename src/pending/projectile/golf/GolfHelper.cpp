/*
 * Golf queries that give the same answer for any player or projectile: false, null or a
 * value-initialised strength.
 */
#include "projectile/golf/GolfHelper.h"

namespace sod {

bool GolfHelper::IsPlayerHoldingClub(const Player&) {
    Pending();
    return false;
}

Projectile* GolfHelper::FindGolfBallForHelper(const Projectile&) {
    Pending();
    // Empty braces make a null pointer here, so callers must test the result before using the
    // ball.
    return {};
}

ShotStrength GolfHelper::CalculateShotStrength(const Projectile&, const Projectile&) {
    Pending();
    return {};
}

bool GolfHelper::IsGolfBallResting(const Projectile&) {
    Pending();
    // Empty braces turn into false for a bool, so no ball counts as resting.
    return {};
}

} // namespace sod
