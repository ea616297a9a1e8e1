/*
 * Finds where a chaser of constant speed meets a runner of constant velocity, and corrects a shot
 * for its drop. GetChaseResults settles the special cases, gets the meeting time from a quadratic
 * equation, and derives the place and the chaser's velocity from that time.
 */
#include "base/utils/Pursuit.h"

#include <cmath>
#include <optional>

namespace sod::Utils {
namespace {

// The lead points from runner to chaser. Setting the chaser's path equal to speed times t and
// squaring gives (chaser² - runner²)t² + 2(lead · velocity)t - distance² = 0.
std::optional<float> InterceptionTime(Vector2 lead, float chaserSpeed, Vector2 runnerVelocity) {
    const float distance = lead.Length();
    const float runnerSpeed = runnerVelocity.Length();
    if (runnerSpeed == 0) {
        return distance / chaserSpeed;
    }
    const float speedAdvantage = chaserSpeed * chaserSpeed - runnerSpeed * runnerSpeed;
    const float approach = 2 * Vector2::Dot(lead, runnerVelocity);
    if (speedAdvantage == 0) {
        // At equal speeds the equation is linear, and only an approaching runner can be met.
        return approach > 0 ? std::optional(distance * distance / approach) : std::nullopt;
    }
    float first = 0;
    float second = 0;
    if (!SolveQuadratic(speedAdvantage, approach, -distance * distance, first, second) || (first < 0 && second < 0)) {
        return std::nullopt;
    }
    // Takes the earlier of two future meetings, or the only one. At distance 10, a chaser of speed
    // 3 and a runner approaching at 1 give 2.5 and -5, so 2.5 is chosen.
    return first > 0 && second > 0 ? Min(first, second) : sod::Max(first, second);
}

} // namespace

// The factor a must not be zero, as both roots divide by it; InterceptionTime handles equal speeds
// before calling.
bool SolveQuadratic(float a, float b, float c, float& result1, float& result2) {
    result1 = 0;
    result2 = 0;
    const float discriminant = b * b - 4 * a * c;
    if (discriminant < 0) {
        return false;
    }
    const float root = std::sqrt(discriminant);
    result1 = (root - b) / (2 * a);
    result2 = (-b - root) / (2 * a);
    return true;
}

ChaseResults GetChaseResults(Vector2 chaserPosition, float chaserSpeed, Vector2 runnerPosition,
                             Vector2 runnerVelocity) {
    // Has to come first: at distance zero the time would be zero too, and the velocity below is
    // divided by it.
    if (chaserPosition == runnerPosition) {
        return {.InterceptionHappens = true, .InterceptionPosition = chaserPosition};
    }
    if (chaserSpeed <= 0) {
        return {};
    }
    const std::optional<float> time = InterceptionTime(chaserPosition - runnerPosition, chaserSpeed, runnerVelocity);
    if (!time) {
        return {};
    }
    const Vector2 meeting = runnerPosition + runnerVelocity * *time;
    return {true, meeting, *time, (meeting - chaserPosition) / *time};
}

Vector2 FactorAcceleration(Vector2 currentVelocity, float timeToInterception, Vector2 descendOfProjectile,
                           int framesOfLenience) {
    // Of 20 frames with 5 of lenience, 15 count as falling, so 225 / 2 / 20 = 5.625 times the
    // descent is subtracted.
    const float fallingTime = sod::Max(0, timeToInterception - framesOfLenience);
    return currentVelocity - descendOfProjectile * (fallingTime * fallingTime) / 2 / timeToInterception;
}

} // namespace sod::Utils
