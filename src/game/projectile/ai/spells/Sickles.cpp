// Spinning sickles and scythes.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

/// Thrown from a blade: it slows down, and its spin with it.
void SlowToAHalt(Projectile& sickle, float drag) {
    sickle.rotation += sickle.direction * (0.05f + 0.5f * (ToFloat(sickle.timeLeft) / 180));
    sickle.velocity *= drag;
    if (sickle.type == ProjectileID::DeathSickle && sickle.velocity.X < 0) {
        sickle.spriteDirection = -1;
    }
}

/// Cast by demons: it hangs in the air, and then gathers speed.
void GatherSpeed(Projectile& sickle) {
    float& age = sickle.ai[0];
    sickle.rotation += sickle.direction * 0.8f;
    age++;
    if (age >= 100) {
        age = 200;
    } else if (age >= 30) {
        sickle.velocity *= 1.06f;
    }
    Emit(2, sickle, {.type = DustID::Shadowflame, .alpha = 100, .noGravity = true});
}

} // namespace

void AI_018(Projectile& projectile) {
    if (projectile.type == ProjectileID::DemonSickle && FirstTime(projectile.ai[1])) {
        SoundEngine::PlaySound(SoundID::Item8, projectile.position);
    }
    if (projectile.type == ProjectileID::IceSickle) {
        SlowToAHalt(projectile, 0.95f);
    } else if (projectile.type == ProjectileID::DeathSickle) {
        SlowToAHalt(projectile, 0.96f);
    } else {
        GatherSpeed(projectile);
    }
}

} // namespace sod::ProjectileAI
