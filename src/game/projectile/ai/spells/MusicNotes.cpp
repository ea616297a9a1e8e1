// The notes of a magical instrument, each of which is heard once on every machine.

#include "content/ids/DustID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/AudioState.h"

namespace sod::ProjectileAI {

void AI_021(Projectile& projectile) {
    projectile.spriteDirection = -projectile.direction;
    projectile.rotation = projectile.velocity.X * 0.1f;
    if (OneIn(3)) {
        Emit(projectile, {.type = DustID::Shadowflame, .alpha = 80, .pace = 0.2f, .noGravity = true});
    }

    const float pitch = Clamp(projectile.ai[0], -1, 1);
    float& isDue = projectile.ai[1];
    if (isDue == 1) {
        isDue = 0;
        Main::musicPitch = pitch;
        SoundEngine::PlaySound(SoundID::Item26, projectile.position);
    }
}

} // namespace sod::ProjectileAI
