// The fire that torches throw at a player who has brought bad luck on himself.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/Pulses.h"

namespace sod::ProjectileAI {

void AI_184_BadTorchLuck(Projectile& projectile) {
    constexpr int kWorld = 255;
    const int dustType = ToInt(projectile.ai[0]);
    float& distanceToPlayer = projectile.ai[1];
    projectile.owner = kWorld;
    if (FirstTime(projectile.localAI[0])) {
        SoundEngine::PlaySound(SoundID::Item8, projectile.Center());
    }
    if (Main::LocalPlayer().unlockedBiomeTorches) {
        projectile.damage = 0;
    }

    // It passes through walls until it has come as far as the player was.
    if (distanceToPlayer > 0) {
        distanceToPlayer -= projectile.velocity.Length();
        projectile.tileCollide |= distanceToPlayer <= 0;
    }

    const bool isRainbow = dustType == DustID::RainbowTorch;
    for (int i = 0; i < 4; i++) {
        Dust& fire = Emit({projectile.position + projectile.velocity * (ToFloat(i) / 4), 4, 4},
                          {.type = dustType, .alpha = 100, .pace = 0.3f, .noGravity = isRainbow || !OneIn(3)});
        if (isRainbow) {
            fire.color = {Main::DiscoR, Main::DiscoG, Main::DiscoB};
        }
    }
}

} // namespace sod::ProjectileAI
