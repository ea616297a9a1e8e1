#pragma once

namespace sod {

class Projectile;

struct ShotStrength {
    float RelativeStrength = 0;
    float AbsoluteStrength = 0;
    float RoughLandResistance = 0;
};

class Player;

namespace GolfHelper {

bool IsPlayerHoldingClub(const Player& player);

Projectile* FindGolfBallForHelper(const Projectile& helper);
ShotStrength CalculateShotStrength(const Projectile& helper, const Projectile& ball);
/// May turn the aim to one that the club allows.
bool ValidateShot(const Projectile& ball, const Player& player, Vector2& shotVector);
bool IsGolfShotValid(const Projectile& ball, const Player& player);
void DrawPredictionLine(const Projectile& ball, Vector2 impactVelocity, float chargeProgress,
                        float roughLandResistance);
bool IsGolfBallResting(const Projectile& ball);
/// Announces a ball in the cup at a cell, with how many strokes it took.
void PutBallInCup_TextAndEffects(Point hitLocation, int plr, int numberOfHits, int projid);

} // namespace GolfHelper

} // namespace sod
