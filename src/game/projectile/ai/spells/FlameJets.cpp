// Short-lived jets of flame, breathed by a creature or by a trap. They are nothing but their dust.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

constexpr float kFirstFlame = 8;

void ShowFlame(const Projectile& jet, float growth) {
    const bool breath = jet.type == ProjectileID::EyeFire;
    if (breath && !OneIn(2)) {
        return;
    }

    Dust& flame =
        Emit(jet, {.type = breath ? DustID::CursedTorch : DustID::Torch, .speed = jet.velocity * 0.2f, .alpha = 100});
    if (!OneIn(3) || (breath && OneIn(3))) {
        flame.noGravity = true;
        flame.scale *= 3;
        flame.velocity *= 2;
    }
    flame.scale *= (breath ? 1.5f : 1.25f) * growth;
    flame.velocity *= 1.2f;
    if (breath) {
        flame.velocity += jet.velocity;
        if (!flame.noGravity) {
            flame.velocity *= 0.5f;
        }
    }
}

} // namespace

void AI_023(Projectile& projectile) {
    float& age = projectile.ai[0];
    if (projectile.type == ProjectileID::FlamesTrap) {
        age = Max(age, kFirstFlame);
        projectile.localAI[0]++;
    }
    projectile.timeLeft = Min(projectile.timeLeft, 60);

    // The first three flames are a quarter, a half and three quarters of full size.
    if (age >= kFirstFlame) {
        ShowFlame(projectile, Min((age - kFirstFlame + 1) * 0.25f, 1.0f));
    }
    age++;
    projectile.rotation += projectile.direction * 0.3f;
}

} // namespace sod::ProjectileAI
