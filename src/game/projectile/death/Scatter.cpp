/*
 * Spreads dust and small clouds at random around a shot. A placement function turns the shot and a
 * width into a spot; Scatter emits each dust as usual, moves it to such a spot and can then drive
 * it away from the shot. The shorter Scatter takes the shot's own width.
 */
#include "game/projectile/death/Scatter.h"

#include "base/utils/Angles.h"
#include "game/projectile/death/Blasts.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileDeaths {

using ProjectileAI::DustLook;

Vector2 InDisc(const Projectile& shot, float width) {
    const Vector2 way = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::Pi));
    // The width is a diameter. The distance is drawn evenly, so spots crowd towards the centre.
    return shot.Center() + way * (Main::rand().NextFloat() * width / 2);
}

Vector2 AllAround(const Projectile& shot, float width) {
    const Vector2 way = Utils::ToRotationVector2(Main::rand().NextFloat() * MathHelper::TwoPi);
    return shot.Center() + way * (Main::rand().NextFloat() * width / 2);
}

Vector2 OnRim(const Projectile& shot, float width) {
    const Vector2 way = Utils::RotatedByRandom(Vector2::UnitX, ToDouble(MathHelper::Pi));
    return shot.Center() + way.RotatedBy(ToDouble(shot.velocity.ToRotation())) * (width / 2);
}

void Scatter(int count, const Projectile& shot, Placement place, float width, const DustLook& look, float outward) {
    for (int i = 0; i < count; i++) {
        Dust& dust = ProjectileAI::Emit(shot, look);
        dust.position = place(shot, width);
        // Must follow the move, since the direction is taken from the dust's new place.
        dust.velocity += shot.DirectionTo(dust.position) * outward;
    }
}

void Scatter(int count, const Projectile& shot, Placement place, const DustLook& look) {
    Scatter(count, shot, place, ToFloat(shot.width), look);
}

void PuffCloudInBox(const Projectile& shot) {
    const Vector2 spot(Main::rand().NextFloat() * shot.width, Main::rand().NextFloat() * shot.height);
    PuffCloud(shot.position + spot - Vector2(10, 10), 0.3f, Jitter(10, 0.05f));
}

void PuffCloudInDisc(const Projectile& shot) {
    PuffCloud(InDisc(shot, ToFloat(shot.width)), 0.3f, Jitter(10, 0.05f));
}

} // namespace sod::ProjectileDeaths
