// A pulsing sphere of lightning that stays where it was shot to.

#include "content/ids/DustID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Keeps a lightning sphere pulsing, sparking and falling silent. Each step lowers the volume of
// the sound whose slot is stored in localAI[0], fades the sphere in, or out once ai[1] is 1, then
// sets its size from the pulse. The sparks come last because they are spread by that size.
void QuietHum(float& soundSlot) {
    ActiveSound* hum = SoundEngine::GetActiveSound(SlotId::FromFloat(soundSlot));
    if (hum == nullptr) {
        soundSlot = SlotId::Invalid.ToFloat();
        return;
    }
    // Tested before the volume is lowered, so a hum that reaches 0 is stopped on the next step.
    // From full volume that takes about 20 steps.
    if (hum->Volume == 0) {
        hum->Stop();
        soundSlot = SlotId::Invalid.ToFloat();
    }
    hum->Volume = Max(0.0f, hum->Volume - 0.05f);
}

void Spark(const Projectile& sphere, float size, float scale, float pace) {
    const Vector2 outward = Main::rand().NextVector2Unit();
    // At size 1 this lies between 11 and 38.5 pixels.
    const float distance = 11 * size + 55 * size * 0.5f * Main::rand().NextFloat();
    Dust& spark =
        Emit(sphere, {.type = DustID::Electric, .alpha = 100, .scale = scale, .pace = pace, .noGravity = true});
    // Overrides the place Emit chose, so sparks form a ring and move outwards.
    spark.position = sphere.Center() + outward * distance;
    spark.velocity = spark.velocity * 0.5f + outward;
}

} // namespace

void AI_077_Electrosphere(Projectile& projectile) {
    float& pulse = projectile.ai[0];
    const bool dispelled = projectile.ai[1] == 1;
    QuietHum(projectile.localAI[0]);

    if (dispelled) {
        // A dispelled sphere stops being friendly at once, while it is still fading from view.
        projectile.friendly = false;
        projectile.alpha = Min(projectile.alpha + 51, kInvisible);
        if (projectile.alpha == kInvisible) {
            projectile.Kill();
        }
    } else {
        FadeIn(projectile, 50);
    }

    // Four waves of 30 steps fit in one count, so going back from 120 to 0 causes no jump.
    if (++pulse > 120) {
        pulse = 0;
    }
    const float wave = -std::cos(pulse * MathHelper::TwoPi / 30);
    // The larger of two opposite slopes: size is 1 at both ends of the wave and lowest, about
    // 0.78, near wave 0.11. So it swells twice in 30 steps, with the hitbox between about 62 and
    // 80 pixels.
    const float size = Max(wave * 0.25f + 0.75f, wave * -0.2f + 0.8f);
    projectile.Resize(ToInt(size * 80), ToInt(size * 80));
    Animate(projectile, 3, 4);

    Spark(projectile, size, 0.5f, 2);
    if (OneIn(2)) {
        Spark(projectile, size, 0.9f, 1.2f);
    }
    if (OneIn(4)) {
        Spark(projectile, size, 0.7f, 1.2f);
    }
}

} // namespace sod::ProjectileAI
