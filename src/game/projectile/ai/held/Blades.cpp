// Blades that whirl or stab towards the cursor, and the whip of the sun, which lashes out once.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/held/Held.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/TypeProperties.h"
#include "game/state/View.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {
namespace {

// Lowers soundDelay itself before testing it, whereas Hum only reads that countdown. A delay of 0
// or 1 therefore sounds in this very call.
void Swish(Projectile& blade, int interval) {
    if (--blade.soundDelay <= 0) {
        SoundEngine::PlaySound(SoundID::Item1, blade.Center());
        blade.soundDelay = interval;
    }
}

/// Aims at the cursor in the world; without a direction, where its owner looks.
void Thrust(const Held& held, float scale) {
    Projectile& blade = held.weapon;
    // Ownership is tested first, because KeepInUse kills the blade when it fails and only the
    // owner's machine may decide that. Elsewhere the velocity stays as it is.
    if (!IsOwnedHere(blade) || !KeepInUse(held)) {
        return;
    }
    // The item's shootSpeed counts only while the held item shoots this very type; with another
    // item in hand the reach is one unit.
    const float reach = held.item().shoot == blade.type ? held.item().shootSpeed * scale : 1.0f;
    SetAim(blade, (Main::MouseWorld() - held.hand).SafeNormalize(Vector2(held.owner.direction, 0)) * reach);
}

// A view onto the whip's own slots. Copies passed by value still change the same projectile, and
// even a const one can advance the age.
struct Lash {
    static constexpr float kSteps = 30;
    Projectile& whip;

    float& age() const { return whip.ai[0]; }
    float& curl() const { return whip.ai[1]; }
    // RunSolarWhip fills this from the velocity while it is still zero, and ShedWhipFlames reads
    // the same slot as the direction of its drift.
    float& baseAngle() const { return whip.localAI[0]; }
};

/// A point of the loop that the whip's tip flies, for this step.
Vector2 LoopStep(Lash lash) {
    // Mirrors the loop for a lash to the left and again for a curl that is not positive, so both
    // together cancel out.
    const float side = (std::cos(lash.baseAngle()) < 0 ? -1.0f : 1.0f) * (lash.curl() > 0 ? 1.0f : -1.0f);
    // One full turn over 30 steps, starting sideways: for side 1 the angle is -90 degrees at age 0
    // and 90 degrees at age 15. Its forward part is positive between those ages and negative after
    // them, which sends the tip out and back.
    const float angle = side * (lash.age() / Lash::kSteps * MathHelper::TwoPi - MathHelper::PiOver2);
    Vector2 way = Utils::ToRotationVector2(angle);
    // For a curl within pi of zero the factor is never negative, so the sign of the curl only
    // picks the side and its size the width. A curl of 0 flattens the loop to a line along the
    // aim.
    way.Y *= std::sin(lash.curl()) * (lash.curl() > 0 ? 1.0f : -1.0f);
    return way.RotatedBy(ToDouble(lash.baseAngle()));
}

} // namespace

void RunWhirlingBlade(Held& held) {
    Projectile& blade = held.weapon;
    if (++blade.frame >= Main::projFrames[blade.type]) {
        blade.frame = 0;
    }
    Swish(blade, 12);
    Thrust(held, blade.scale);

    // Pose has not run yet, so the centre is still that of the last step, while the owner's
    // machine already has the new aim in the velocity.
    const Vector2 tip = blade.Center() + blade.velocity * 3;
    Lighting::AddLight(tip, Vector3(0.8f));
    if (OneIn(3)) {
        Emit(DustArea(tip - blade.Size() / 2, blade.width, blade.height),
             {.type = blade.type == ProjectileID::Ostrel ? DustID::WhiteTorch : DustID::Didavezur,
              .speed = blade.velocity,
              .alpha = 100,
              .scale = 2,
              .push = -blade.velocity,
              .noGravity = true});
    }
}

void RunStarlight(Held& held) {
    constexpr float kLargest = 3;
    Projectile& blade = held.weapon;
    float& stab = blade.ai[0];
    blade.scale = Clamp(blade.ai[1], 0, kLargest);
    // Runs through 1 to 7 and then 0; AI_075 turns this count into the owner's itemAnimation.
    if (++stab >= 8) {
        stab = 0;
    }
    // Up to 18 degrees either way. Pose adds it to the arm's rotation alone, so the aim stays
    // exact.
    held.armSway = Main::rand().NextFloatDirection() * MathHelper::TwoPi * 0.05f;
    Swish(blade, 6);
    Thrust(held, 1);
    LightLine(blade.Center() - blade.velocity, blade.Center() + WithLength(blade.velocity, 80), 16, Vector3(0.5f));
}

void RunSolarWhip(Held& held) {
    Projectile& whip = held.weapon;
    const Lash lash{whip};
    // Has to come before the base angle is filled in below, since the zero is what marks the first
    // step.
    if (lash.baseAngle() == 0 && !Main::NetHostOnly()) {
        SoundEngine::PlaySound(SoundID::Item116, whip.Center());
    }
    if (whip.localAI[1] > 0) {
        whip.localAI[1]--;
    }
    FadeIn(whip, 42);
    if (lash.baseAngle() == 0) {
        lash.baseAngle() = whip.velocity.ToRotation();
    }

    // Taken before the age goes up, so the first step uses age 0.
    const Vector2 step = LoopStep(lash);
    if (++lash.age() < Lash::kSteps) {
        // The velocity is the offset from the hand, so adding steps moves the tip along the loop.
        // The forward parts up to age 15 add up to about 9.5, which times 48 puts the tip some 457
        // units further out before it returns.
        whip.velocity += step * 48;
    } else {
        whip.Kill();
    }
}

void ShedWhipFlames(const Projectile& whip) {
    constexpr int kSparks = 18;
    if (whip.alpha != 0) {
        return;
    }
    // The base angle, not the current velocity, so the flames drift the way the lash was aimed
    // throughout.
    const Vector2 drift = Utils::ToRotationVector2(whip.localAI[0]);
    const DustArea area(whip);
    Emit(
        2, area.Moved(whip.velocity * 2),
        {.type = DustID::Torch, .alpha = 100, .scale = 2, .pace = 2, .push = drift, .fadeIn = 1.5f, .noGravity = true});
    for (int i = 0; i < kSparks; i++) {
        if (OneIn(4)) {
            // Pose put the centre one velocity behind the fist, so a factor of 1 is the fist and 2
            // the tip. The 18 places run from the fist to 17/18 of the way out, and about one in
            // four gets a flame.
            Emit(area.Moved(whip.velocity * (1 + ToFloat(i) / kSparks)), {.type = DustID::Torch,
                                                                          .alpha = 100,
                                                                          .push = drift,
                                                                          .fadeIn = 0.5f,
                                                                          .noGravity = true,
                                                                          .noLight = true});
        }
    }
}

} // namespace sod::ProjectileAI
