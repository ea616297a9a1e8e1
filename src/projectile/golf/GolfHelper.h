/*
 * Links a helper projectile to its golf ball and rates the shot. The ball is found as a pointer
 * but passed on as a reference, so it must not be null by then.
 */
#pragma once

namespace sod {

class Projectile;

struct ShotStrength {
    float RelativeStrength = 0;
};

class Player;

namespace GolfHelper {

bool IsPlayerHoldingClub(const Player& player);

Projectile* FindGolfBallForHelper(const Projectile& helper);
ShotStrength CalculateShotStrength(const Projectile& helper, const Projectile& ball);
bool IsGolfBallResting(const Projectile& ball);

} // namespace GolfHelper

} // namespace sod
