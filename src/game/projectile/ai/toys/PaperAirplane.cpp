// A paper airplane glides, sways with the wind, turns about, and loops when the wind is behind it.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/FrameState.h"
#include "game/state/Weather.h"

namespace sod::ProjectileAI {
namespace {

// Flies a plane by turning its velocity without changing its speed, and then, outside a loop,
// letting sway and wind alter that speed. A timer in ai[0] counts up from a negative wait to a
// window in which a loop is possible. Whether it loops is settled before the timer is reset, and
// the rotation is taken from the velocity last, because Steer starts from it in the next step.
struct Airplane {
    static constexpr float kLoopStart = 20;
    static constexpr float kLoopEnd = 70;
    Projectile& toy;

    /// Below 0 until the next loop; in ticks.
    float& timer() const { return toy.ai[0]; }
    float& isThrown() const { return toy.ai[1]; }
    // The upper bound is excluded: 30 and 80 give a timer from -30 to -79, so the window at 20
    // opens after 50 to 99 counts.
    void WaitForLoop(int least, int most) const { timer() = -ToFloat(Main::rand().Next(least, most)); }
    // Asked anew in each step, so a loop breaks off if the wind turns or the speed drops to 3.
    // Still air has sign 0, which matches neither direction.
    bool IsLooping() const {
        return toy.direction == SignOf(Main::windSpeedCurrent) && toy.velocity.Length() > 3 && timer() >= kLoopStart &&
               timer() < kLoopEnd;
    }
};

void TakeOff(Airplane plane) {
    Projectile& toy = plane.toy;
    plane.WaitForLoop(30, 80);
    toy.netUpdate = true;
}

void Steer(const Projectile& toy, Vector2& velocity, bool isLooping, float timer) {
    const float wind = Main::windSpeedCurrent;
    const float side = ToFloat(toy.direction);
    // The length of 8 weighs the old heading against the wind added below; the speed is restored
    // at the end.
    Vector2 heading = Utils::ToRotationVector2(toy.rotation) * 8;
    if (isLooping) {
        // The turn grows to 7.2 degrees a step at tick 30. Over the whole window, ticks 20 to 69,
        // it adds up to about 347 degrees, almost a full circle.
        const float turn = Utils::GetLerpValue(0, 30, timer, true) * -side * MathHelper::TwoPi * 0.02f;
        heading = heading.RotatedBy(ToDouble(turn));
    } else {
        const float bob =
            ToFloat(std::sin(std::fmod(Main::timeForVisualEffects, 90.0) / 90 * ToDouble(MathHelper::TwoPi)));
        heading += Vector2(wind, bob * side * wind);
    }
    velocity = heading.SafeNormalize(Vector2::UnitY) * velocity.Length();
}

void Glide(Airplane plane) {
    Projectile& toy = plane.toy;
    const float wind = Main::windSpeedCurrent;
    // Wind calms the sway: 0.15 in still air, 0.1 at a wind of 0.5.
    const float sway = MathHelper::Lerp(0.15f, 0.05f, Abs(wind));
    toy.velocity.Y = Clamp(toy.velocity.Y + (toy.timeLeft % 40 >= 20 ? sway : -sway), -2.0f, 2.0f);
    toy.velocity.X = Clamp(toy.velocity.X + wind * 0.006f, -6.0f, 6.0f);
    // A negative product means that the sideways movement has just reversed.
    if (toy.velocity.X * toy.oldVelocity.X < 0) {
        toy.direction = -toy.direction;
        plane.WaitForLoop(120, 300);
        toy.netUpdate = true;
    }
}

} // namespace

void AI_159_PaperAirplanes(Projectile& projectile) {
    const Airplane plane{projectile};
    // Other machines may only hear of it when it has taken off, but have to turn it around too.
    if (FirstTime(projectile.localAI[0])) {
        projectile.direction = projectile.velocity.X > 0 ? 1 : -1;
        projectile.rotation = projectile.velocity.ToRotation();
    }
    if (FirstTime(plane.isThrown())) {
        TakeOff(plane);
    }
    if (projectile.wet && IsOwnedHere(projectile)) {
        projectile.Kill();
    }

    plane.timer()++;
    const bool isLooping = plane.IsLooping();
    if (plane.timer() == Airplane::kLoopEnd) {
        plane.WaitForLoop(120, 600);
    }
    Steer(projectile, projectile.velocity, isLooping, plane.timer());
    // A loop also reverses the sideways movement, which Glide would take for a turn and answer by
    // flipping the direction and resetting the timer.
    if (!isLooping) {
        Glide(plane);
    }
    projectile.rotation = projectile.velocity.ToRotation();
    projectile.spriteDirection = projectile.direction;
}

} // namespace sod::ProjectileAI
