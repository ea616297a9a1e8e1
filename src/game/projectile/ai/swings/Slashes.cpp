// Slashes and stars: short flashes of a blade, and the stars of the star cannon's greater kin with what they cut.

#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Views.h"
#include "game/state/RandomUtils.h"
#include "game/world/collision/LiquidQueries.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Runs short blade flashes, falling stars and the slashes that curve onward. Sounds are paced by
// soundDelay: a star draws a new wait of 20 to 59 whenever it reaches 0, while a slash that sounds
// once parks it at -1. The curving slashes share one routine that turns the velocity first and
// then hands it to CutAsWater or CutAsGrass, which change the speed but keep that heading.
// CutAsGrass can also end the step early, and its caller must then leave the projectile alone.
void Twinkle(Projectile& star) {
    if (star.soundDelay == 0) {
        star.soundDelay = 20 + Main::rand().Next(40);
        SoundEngine::PlaySound(SoundID::Item9, star.position);
    }
}

void Whistle(Projectile& slash) {
    if (slash.type == SuperStarSlash) {
        Twinkle(slash);
    } else if (slash.soundDelay == 0) {
        // A value below 0 never matches the test above again, so this branch runs once for each
        // slash, even for types that make no sound.
        slash.soundDelay = -1;
        if (slash.type == Muramasa) {
            SoundEngine::PlaySound(SoundID::Item1, slash.position);
        }
    }
}

void CutAsWater(Projectile& slash) {
    // Halves the speed in about 17 steps.
    slash.velocity *= 0.96f;
    if (OneIn(8)) {
        Emit(slash.Center(), {.type = DustID::WaterMagic,
                              .alpha = 100,
                              .scale = 0.9f,
                              .pace = 0,
                              .push = Main::rand().NextVector2Circular(1, 1) + slash.velocity * 0.5f,
                              .noGravity = true});
    }
}

struct GrassBlade {
    Projectile& slash;

    float turningPoint() const { return slash.ai[1]; }
    float& hasBurst() const { return slash.localAI[1]; }
};

/// Flies out, lingers and darts on. Lava burns it.
Step CutAsGrass(GrassBlade grass) {
    constexpr int kLife = 60;
    Projectile& slash = grass.slash;
    if (Collision::LavaCollision(slash.position, slash.width, slash.height)) {
        return KillAndEnd(slash);
    }
    Animate(slash, 2, 7);
    // Age is worked out from timeLeft, so it starts at 0 only if the slash is given 60 steps to
    // live.
    const float age = ToFloat(kLife - slash.timeLeft);
    const float turn = grass.turningPoint();
    // Rises over 20 steps while the second factor already falls, so it peaks at 1 * 2/3. The speed
    // thus drops from 16 at the turning point to 8 twenty steps later, then climbs back toward 16.
    const float lingering = Utils::Remap(age, turn, turn + 20, 0, 1) * Utils::Remap(age, turn, turn + 60, 1, 0);
    slash.velocity = slash.velocity.SafeNormalize(Vector2::UnitY) * ((1 - lingering) * 12 + 4);
    // Fully visible from age 10 to 30, and gone at 60.
    slash.SetOpacity(Utils::Remap(age, 0, 10, 0, 1) * Utils::Remap(age, 30, 60, 1, 0));

    if (OneIn(3)) {
        Emit(
            slash,
            {.type = DustID::JunglePlants, .scale = 1.2f, .pace = 0, .push = slash.velocity * 0.5f, .noGravity = true});
    }
    if (FirstTime(grass.hasBurst())) {
        for (int i = 0; i < 10; i++) {
            const Vector2 way = Utils::RotatedByRandom(WithLength(slash.velocity, 1), ToDouble(MathHelper::PiOver2));
            Emit(
                slash,
                {.type = DustID::JunglePlants, .scale = 0.7f, .pace = 0, .push = way * (3 * Main::rand().NextFloat())});
        }
    }
    return Step::Continues;
}

} // namespace

/// The slash of light's bane, which flashes from end to end.
void AI_188_LightsBane(Projectile& projectile) {
    constexpr float kFlashSteps = 36;
    constexpr float kHalfLength = 46;
    const float size = Clamp(projectile.ai[0], 0, 2);
    float& age = projectile.localAI[0];
    if (projectile.soundDelay == 0) {
        projectile.soundDelay = -1;
        SoundEngine::PlaySound(SoundID::Item60.WithVolume(size * 0.15f), projectile.Center());
    }
    projectile.scale = size;
    age++;
    // Three steps a frame for twelve frames make 36 steps, the same length as kFlashSteps; change
    // one and the other must follow.
    if (++projectile.frameCounter >= 3) {
        projectile.frameCounter = 0;
        if (++projectile.frame >= 12) {
            projectile.Kill();
            return;
        }
    }

    projectile.rotation = projectile.velocity.ToRotation();
    // Reaches 1 at age 9, so dust is shed only in the first quarter of the flash and grows larger
    // until then.
    const float sparkle = age * 4 / kFlashSteps;
    if (sparkle > 1) {
        return;
    }
    const Vector2 along = Utils::ToRotationVector2(projectile.rotation);
    // Measured from the rear end: at size 1 the dust starts about 43 behind the middle and has
    // come to 23 behind it at age 9.
    const Vector2 place = projectile.Center() + along * (kHalfLength * size * (age / kFlashSteps * 2 - 1));
    // At most 2 percent of a full turn, or 7.2 degrees, to either side.
    const double stray = ToDouble(Main::rand().NextFloatDirection() * MathHelper::TwoPi * 0.02f);
    Emit(place, {.type = DustID::FireworksRGB,
                 .color = {60, 0, 150},
                 .pace = 0,
                 .push = along.RotatedBy(stray) * (8 * Main::rand().NextFloat()),
                 .place = place,
                 .size = 0.7f * sparkle,
                 .noGravity = true,
                 .noLight = true})
        .noLightEmittence = true;
}

/// Greater falling stars.
void AI_151_SuperStar(Projectile& projectile) {
    projectile.alpha = Max(projectile.alpha - 10, 100);
    Twinkle(projectile);
    // Faster stars spin faster: a velocity of (12, -8) gives 20 * 0.005 = 0.1 radians a step.
    projectile.rotation += ManhattanLength(projectile.velocity) * 0.005f * ToFloat(projectile.direction);
    if (IsNearScreen(projectile) && OneIn(6)) {
        Gore::NewGore(projectile.position, projectile.velocity * 0.2f,
                      OneIn(4) ? GoreID::YellowStar : GoreID::BlueStar);
    }
    for (const float turn : {MathHelper::Pi / 8, -MathHelper::Pi / 8}) {
        if (OneIn(8)) {
            Emit(projectile, {.type = DustID::GoldFlame,
                              .alpha = 127,
                              .scale = 1.3f,
                              .pace = 0.25f,
                              .push = projectile.velocity.RotatedBy(ToDouble(turn)) * 0.2f,
                              .noGravity = true});
        }
    }
}

/// Slashes that fly on and curve.
void AI_152_SuperStarSlash(Projectile& projectile) {
    const bool isGrass = projectile.type == BladeOfGrass;
    // Grass sets its own opacity from its age, so this fade would only get in its way.
    if (!isGrass) {
        projectile.alpha = Max(projectile.alpha - 10, 100);
    }
    Whistle(projectile);
    // For the others ai[0] is spread over ten ticks and over the updates within each tick. With
    // 0.5 and two updates, that is 0.025 an update and 0.05 a tick.
    const float turn = projectile.ai[0] / (isGrass ? 1 : ToFloat(10 * projectile.MaxUpdates()));
    projectile.velocity = projectile.velocity.RotatedBy(ToDouble(turn));
    if (projectile.type == Muramasa) {
        CutAsWater(projectile);
    } else if (isGrass && CutAsGrass({projectile}) == Step::Ends) {
        return;
    }
    projectile.rotation = projectile.velocity.ToRotation() + (isGrass ? 0 : MathHelper::PiOver2);
    projectile.tileCollide = false;
}

} // namespace sod::ProjectileAI
