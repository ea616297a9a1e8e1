// A bolt of fire, and the blaze that it leaves where it ends.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

void TrailFire(const Projectile& bolt, int count) {
    Emit(count, bolt,
         {.type = DustID::Inferno,
          .alpha = 100,
          .scale = 1.2f,
          .pace = 0.5f,
          .push = bolt.velocity * 0.1f,
          .noGravity = true});
}

/// A bolt that flies straight up or down never passes its mark sideways.
bool HasPassed(float speed, float position, float mark) {
    // Both comparisons are strict, so a bolt that is exactly level with its mark has not passed it
    // yet.
    return (speed < 0 && position < mark) || (speed > 0 && position > mark);
}

// Takes its mark from ai[0] and ai[1]. Both axes must be passed in the same step, so a velocity of
// (6, 0) never ends the bolt here, however far it flies.
void FlyToMark(Projectile& bolt) {
    if (FirstTime(bolt.localAI[0])) {
        SoundEngine::PlaySound(SoundID::Item20, bolt.position);
    }
    if (HasPassed(bolt.velocity.X, bolt.position.X, bolt.ai[0]) &&
        HasPassed(bolt.velocity.Y, bolt.position.Y, bolt.ai[1])) {
        bolt.Kill();
    }
    // There is no return after the kill, so the bolt's last step leaves its ten dusts too.
    TrailFire(bolt, 10);
}

void Blaze(Projectile& blast) {
    constexpr float kLife = 540;
    const bool isFriendly = blast.type == InfernoFriendlyBlast;
    if (FirstTime(blast.localAI[0])) {
        SoundEngine::PlaySound(SoundID::Item74, blast.position);
    }
    float& age = blast.ai[0];
    // A friendly blast ages four times as fast. It reaches 540 on step 135, which is not yet over
    // the limit, and ends on step 136 at 544; the other kind ends on step 541.
    age += isFriendly ? 4 : 1;
    if (age > kLife) {
        blast.Kill();
        return;
    }
    const int flames = isFriendly ? 18 : 25;
    for (int i = 0; i < flames; i++) {
        // The upper end of Next is excluded, so each part runs from -10 to 10 and the speed below
        // from 3 to 8.
        const int x = Main::rand().Next(-10, 11);
        const int y = Main::rand().Next(-10, 11);
        const int speed = Main::rand().Next(3, 9);
        Dust& flame = Emit(blast, {.type = DustID::Inferno, .alpha = 100, .scale = 1.5f, .noGravity = true});
        const int offsetX = Main::rand().Next(-10, 11);
        const int offsetY = Main::rand().Next(-10, 11);
        // Place and velocity are written after Emit and so replace whatever it chose for them.
        flame.position = blast.Center() + Vector2(offsetX, offsetY);
        flame.velocity = WithLength(Vector2(x, y), ToFloat(speed));
    }
}

} // namespace

void AI_050(Projectile& projectile) {
    switch (projectile.type) {
    case InfernoHostileBolt:
        return FlyToMark(projectile);
    case InfernoFriendlyBolt:
        return TrailFire(projectile, 8);
    // Each type but the two bolts comes here, and Blaze tells only the friendly blast apart from
    // the rest.
    default:
        return Blaze(projectile);
    }
}

} // namespace sod::ProjectileAI
