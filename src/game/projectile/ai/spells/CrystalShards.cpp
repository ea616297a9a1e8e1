// Glowing splinters of crystal that slow down, shrink and vanish.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {

// Flies one crystal splinter: light follows its scale, spin follows its sideways speed, and drag
// slows it. Storm shards brake more gently and shed dust.
void AI_024(Projectile& projectile) {
    const bool storm = projectile.type == ProjectileID::CrystalStorm;
    float& age = projectile.ai[1];
    projectile.light = projectile.scale * 0.5f;
    projectile.rotation += projectile.velocity.X * 0.2f;
    age++;

    if (storm && OneIn(4)) {
        Emit(projectile, {.type = DustID::PurpleCrystalShard, .pace = 0.5f, .noGravity = true}).scale *= 0.9f;
    }
    projectile.velocity *= storm ? 0.985f : 0.96f;
    // Full size lasts 130 steps for storm shards and 15 for others. From scale 1, losing 0.05 a
    // step, the end comes about 16 steps later.
    if (age <= (storm ? 130 : 15)) {
        return;
    }

    projectile.scale -= 0.05f;
    if (ToDouble(projectile.scale) <= 0.2) {
        projectile.scale = 0.2f;
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
