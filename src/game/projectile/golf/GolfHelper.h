// Golf: the clubs, the shot that a drag of one makes, and what the ball meets on its way to the cup.
#pragma once

namespace sod {

class Entity;
class Player;
class Projectile;

namespace Physics {
enum class BallState;
} // namespace Physics

struct ShotStrength {
    /// From 0 to 1, for the power bar.
    float RelativeStrength = 0;
    /// The speed of the ball, in pixels per tick.
    float AbsoluteStrength = 0;
    /// How well the club strikes off rough ground, from 0 to 1.
    float RoughLandResistance = 0;
};

namespace GolfHelper {

// The scores that raise a golfer's rank.
inline constexpr int PointsNeededForLevel1 = 500;
inline constexpr int PointsNeededForLevel2 = 1000;
inline constexpr int PointsNeededForLevel3 = 2000;

bool IsPlayerHoldingClub(const Player& player);
/// The ball that a swinging club would strike, or null.
Projectile* FindGolfBallForHelper(const Projectile& helper);
ShotStrength CalculateShotStrength(const Projectile& helper, const Entity& ball);
/// Whether the ball lies at the player's feet. Turns the aim to one that the club allows.
bool ValidateShot(const Entity& ball, const Player& player, Vector2& shotVector);
bool IsGolfShotValid(const Entity& ball, const Player& player);
bool IsGolfBallResting(const Projectile& ball);

/// Strikes the ball. For a projectile it counts as a stroke.
void HitGolfBall(Entity& entity, Vector2 velocity, float roughLandResistance);
/// Moves the ball by one tick.
Physics::BallState StepGolfBall(Entity& entity, float& angularVelocity);
/// Shows where the ball would fly.
void DrawPredictionLine(const Projectile& ball, Vector2 impactVelocity, float chargeProgress,
                        float roughLandResistance);
/// Announces a ball in the cup at a cell, with how many strokes it took.
void PutBallInCup_TextAndEffects(Point hitLocation, int plr, int numberOfHits, int projid);

} // namespace GolfHelper

} // namespace sod
