// Dust that several straight flyers share.

#include "game/projectile/ai/straight/Members.h"

#include "content/ids/DustID.h"

namespace sod::ProjectileAI {

// Makes the dust that straight flyers share: streaks laid back along the path, bursts away from
// the centre, splashes thrown forward and a fireball's burning trail. The dust helpers read the
// shot's present position and velocity. OnEllipse is plain geometry: index 0 lies straight above
// the middle and a rising index goes clockwise on screen, so index 1 of 4 lies at (radii.X, 0).
Vector2 OnEllipse(int index, int count, Vector2 radii) {
    return -Vector2::UnitY.RotatedBy(ToDouble(index * MathHelper::TwoPi / count)) * radii;
}

void DrawStreak(const Projectile& shot, int dustType) {
    if (shot.alpha >= 170) {
        return;
    }
    // The points run from the current position to 0.9 of a step behind it, so at steady speed
    // successive streaks join without a gap or a doubled point.
    for (int i = 0; i < 10; i++) {
        const Vector2 point = shot.position - shot.velocity * (i / 10.0f);
        Emit({point, 1, 1}, {.type = dustType, .alpha = shot.alpha, .pace = 0, .place = point, .noGravity = true});
    }
}

void BurstOutward(const Projectile& shot, int count, float speed, const DustLook& look) {
    for (int i = 0; i < count; i++) {
        Dust& dust = Emit(shot, look);
        dust.noGravity = true;
        dust.velocity = WithLength(dust.position - shot.Center(), speed) + shot.velocity / 2;
    }
}

void Splash(const Projectile& shot, float forward, const DustLook& look, int count) {
    for (int i = 0; i < count; i++) {
        Dust& drop = Emit(shot, look);
        drop.alpha = 100;
        drop.position = shot.Center();
        drop.velocity = Main::rand().NextVector2Unit() * 2 + WithLength(shot.velocity, forward);
    }
}

void BurnAsDragonFireball(Projectile& fireball) {
    constexpr int kTail = 9;
    if (AgeOf(fireball) >= 2) {
        FadeIn(fireball, 25);
    }
    if (OneIn(4)) {
        Emit(fireball, {.type = DustID::PixieDust, .alpha = 200, .push = fireball.velocity}).scale *= 0.7f;
    }
    // An entry still at zero has not been filled yet; without this test early puffs would appear
    // at the world's origin.
    if (OneIn(3) && fireball.oldPos[kTail] != Vector2::Zero) {
        const DustArea tail(fireball.oldPos[kTail], fireball.width, fireball.height);
        Emit(tail, {.type = DustID::PixieDust, .alpha = 50, .color = Color::Purple, .push = fireball.velocity * 0.85f})
            .scale *= 0.85f;
    }
}

} // namespace sod::ProjectileAI
