/*
 * Breaks glittering shots into dust and into further shots. Crumble only emits dust, whose sizes
 * come from the Crumbs it is given, while ThrowShards spawns real projectiles, each sent along its
 * own RandomWay.
 */
#include "game/projectile/death/Shards.h"

#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"

namespace sod::ProjectileDeaths {

using namespace ProjectileAI;

void Crumble(const Projectile& shot, int count, int dustType, const Crumbs& crumbs) {
    for (int i = 0; i < count; i++) {
        const bool isSmall = OneIn(3);
        const int spread = Main::rand().Next(-10, 11);
        // A spread from -10 to 10 gives kLargeCrumbs sizes of 1.1 to 1.3, and 0.25 to 0.45 for the
        // small ones.
        Emit(shot, {.type = isSmall ? dustType + 1 : dustType,
                    .speed = shot.velocity * 0.1f,
                    .scale = 0.5f,
                    .pace = crumbs.pace,
                    .push = shot.oldVelocity / -10,
                    .size = isSmall ? crumbs.smallScale + spread * crumbs.smallSpread : crumbs.scale + spread * 0.01f,
                    .fadeIn = isSmall ? crumbs.fadeIn + Main::rand().Next(-10, 11) * 0.01f : 0.0f,
                    .noGravity = true});
    }
}

Vector2 RandomWay() {
    // A jitter of zero length has no direction, so UnitY stands in and the result stays a unit
    // vector.
    return Jitter(100, 1).SafeNormalize(Vector2::UnitY);
}

void ThrowShards(const Projectile& shot, int count, const Shards& shards) {
    for (int i = 0; i < count; i++) {
        const Vector2 way = RandomWay();
        // From 7.0 to 10.0, in tenths.
        const float speed = Main::rand().Next(70, 101) * 0.1f;
        Projectile::NewProjectile(shot.GetProjectileSource_FromThis(),
                                  shot.oldPosition + Vector2(shot.width / 2, shot.height / 2), way * speed, shards.type,
                                  ToInt(shot.damage * shards.damageShare), shot.knockBack * 0.8f, shot.owner,
                                  shards.ai0);
    }
}

} // namespace sod::ProjectileDeaths
