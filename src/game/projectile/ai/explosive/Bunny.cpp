// The explosive bunny tumbles through the air. Others can order it to blow up at once.

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// What `ai[0]` may hold instead of an age.
constexpr float kDropped = -1;
// Exact comparison works for these orders because small whole numbers have exact floats. Being
// negative, they cannot be mistaken for an age.
constexpr float kBlowUpAsEnemy = -2;
constexpr float kBlowUp = -3;

// Called once, at age 3, in the step after which the bunny stays visible.
void AppearInSmoke(const Projectile& bunny) {
    const Vector2 velocity = bunny.velocity;
    Emit(10, bunny, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f, .pace = 0.5f, .push = velocity * 0.1f});
    for (int i = 0; i < 5; i++) {
        Emit(bunny,
             {.type = DustID::Torch, .alpha = 100, .scale = 2, .pace = 3, .push = velocity * 0.2f, .noGravity = true});
        Emit(bunny, {.type = DustID::Torch, .alpha = 100, .pace = 2, .push = velocity * 0.3f});
    }
    Gore& cloud = Gore::NewGoreDirect(bunny.position - Vector2(10, 10), {},
                                      Main::rand().Next(GoreID::Smoke1, GoreID::Smoke3 + 1));
    cloud.position += velocity * 1.25f;
    cloud.scale = 1.5f;
    // Only a fiftieth of the mixed speed remains, so the cloud hangs where the bunny appeared.
    cloud.velocity = (cloud.velocity + velocity * 0.5f) * 0.02f;
}

void Tumble(Projectile& bunny) {
    float& age = bunny.ai[0];
    if (bunny.velocity.X != 0) {
        bunny.direction = bunny.velocity.X > 0 ? 1 : -1;
    }
    bunny.spriteDirection = bunny.direction;
    bunny.rotation += bunny.velocity.X * 0.05f + ToFloat(bunny.direction) * 0.05f;
    // An age that starts at 0 gives 17 steps of level flight before drag and gravity set in.
    if (++age >= 18) {
        bunny.velocity.X *= 0.99f;
        bunny.velocity.Y += 0.28f;
    }
    LimitFallSpeed(bunny, 15.9f);
    // Compared after the count, so the third step is the first to show it.
    if (age > 2) {
        bunny.alpha = 0;
        if (age == 3) {
            AppearInSmoke(bunny);
        }
    }
}

} // namespace

void AI_049(Projectile& projectile) {
    const float age = projectile.ai[0];
    if (age == kBlowUpAsEnemy || age == kBlowUp) {
        // Must come before Kill, so that the bunny is already hostile when it blows up. The plain
        // order leaves `hostile` as it was.
        projectile.hostile |= age == kBlowUpAsEnemy;
        projectile.Kill();
        return;
    }
    if (projectile.soundDelay == 0) {
        projectile.soundDelay = 3000;
        SoundEngine::PlaySound(SoundID::Item14, projectile.position);
    }
    if (age >= 0) {
        Tumble(projectile);
    } else if (age == kDropped) {
        // A dropped bunny does not age: ai[0] stays at -1, so it neither tumbles nor emits the
        // smoke.
        projectile.rotation = 0;
        projectile.velocity.X *= 0.95f;
        projectile.velocity.Y += 0.2f;
    }
}

} // namespace sod::ProjectileAI
