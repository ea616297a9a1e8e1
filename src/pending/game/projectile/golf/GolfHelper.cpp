/*
 * Judges golf shots and always declines: no club held, no ball found, no ball at rest, no shot
 * valid. Drawing and cup effects produce nothing themselves, and the shot vector passed to
 * ValidateShot() keeps its old value.
 */
#include "game/projectile/golf/GolfHelper.h"

namespace sod {

bool GolfHelper::IsPlayerHoldingClub(const Player&) {
    Pending();
    return false;
}

Projectile* GolfHelper::FindGolfBallForHelper(const Projectile&) {
    Pending();
    // Empty braces give a null pointer, so check the ball before passing it by reference to the
    // other helpers.
    return {};
}

ShotStrength GolfHelper::CalculateShotStrength(const Projectile&, const Projectile&) {
    Pending();
    return {};
}

bool GolfHelper::IsGolfBallResting(const Projectile&) {
    Pending();
    return {};
}

bool GolfHelper::ValidateShot(const Projectile&, const Player&, Vector2&) {
    Pending();
    return false;
}

bool GolfHelper::IsGolfShotValid(const Projectile&, const Player&) {
    Pending();
    return false;
}

void GolfHelper::DrawPredictionLine(const Projectile&, Vector2, float, float) {
    Pending();
}

void GolfHelper::PutBallInCup_TextAndEffects(Point, int, int, int) {
    Pending();
}

} // namespace sod
