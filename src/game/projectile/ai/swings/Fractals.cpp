// Phantom blades: one laps round its owner in the look of another sword, the other flies a short curve.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/projectile/FinalFractalHelper.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/Hsl.h"
#include "game/world/light/Lighting.h"

namespace sod {

// Moves two phantom blades. The final one treats velocity as the offset from its owner to the
// middle of an ellipse: each call advances the lap's clock, Circle places the blade, and ShedLight
// then reads the centre and rotation just set, so that order matters. The first one flies by its
// velocity, which is turned by ai[0] on each call. Both count time in localAI[0], but ai[1] is a
// sword's id for the one and a hue for the other.
Color Projectile::GetFirstFractalColor() const {
    return Main::hslToRgb(ai[1], 1, 0.5f);
}

namespace ProjectileAI {
namespace {

constexpr float kLapTime = 60;

// Holds a reference, so a copy, even a const one, still writes to the same projectile through
// time() and isHeard().
struct Lap {
    Projectile& blade;

    /// Half the width of the lap; below 0 it runs the other way round.
    float width() const { return blade.ai[0]; }
    int sword() const { return ToInt(blade.ai[1]); }
    float& time() const { return blade.localAI[0]; }
    float& isHeard() const { return blade.localAI[1]; }
    // Stays at 1 once the clock passes 60, so the blade rests at the end of its lap until its life
    // of 120 is over.
    float Progress() const { return Clamp(time() / kLapTime, 0.0f, 1.0f); }
};

void Circle(Lap lap, Vector2 start, float shortness) {
    Projectile& blade = lap.blade;
    const float progress = lap.Progress();
    const float heading = blade.velocity.ToRotation();
    const float side = blade.velocity.X > 0 ? 1 : -1;
    const float angle = progress * side * MathHelper::TwoPi;
    const float reach = Max(blade.velocity.Length() + 40 * Utils::GetLerpValue(0.5f, 1, progress, true), 60);
    const float width = lap.width() * MathHelper::Lerp(2, 1, shortness);

    // The half turn starts the lap at the near end of the ellipse. With a velocity of length 200
    // and settling left aside, the blade is at the owner at progress 0, 400 ahead at 0.5, and 40
    // behind at 1, because reach has grown to 240 by then.
    const Vector2 onLap = Utils::ToRotationVector2(angle + MathHelper::Pi) * Vector2(reach, width);
    const Vector2 settling =
        Vector2(-0.1f * reach * side, -0.3f * lap.width()) * (1 - Utils::GetLerpValue(0, 0.5f, progress, true));
    blade.SetCenter(start + blade.velocity + onLap.RotatedBy(ToDouble(heading)) + settling);

    const bool isMirrored = lap.width() < 0;
    // A negative width flips the ellipse, so the angle is mirrored as well; either way the blade
    // points outward from the middle of the lap.
    blade.rotation = heading + MathHelper::PiOver2 + (isMirrored ? MathHelper::Pi - angle : angle + MathHelper::Pi);
    blade.direction = blade.spriteDirection = ToInt(isMirrored ? -side : side);
}

void ShedLight(Lap lap, Vector2 start) {
    const Projectile& blade = lap.blade;
    const float progress = lap.Progress();
    const auto profile = FinalFractalHelper::GetFinalFractalProfile(lap.sword());
    // The product is 4p(1 - p): 0 at both ends of the lap, 0.75 at a quarter and 1 halfway. With a
    // velocity of length 350 that gives 3 dusts at a quarter and 4 halfway.
    const float height = Utils::GetLerpValue(0, 0.5f, progress) * Utils::GetLerpValue(1, 0.5f, progress);
    const int dusts = Max(1, ToInt(height * ToFloat(ToInt(blade.velocity.Length() / 100) + 1)));
    const float pointing = blade.rotation - MathHelper::PiOver2;
    for (int i = 0; i < dusts; i++) {
        const float distance = profile.trailWidth * MathHelper::Lerp(0.5f, 1, Main::rand().NextFloat());
        profile.StripDust(blade.Center() + Utils::ToRotationVector2(pointing) * distance,
                          pointing + ToFloat(blade.spriteDirection) * MathHelper::PiOver2);
    }
    const Vector3 color = profile.trailColor.ToVector3();
    Glow(blade, color * (0.5f * blade.Opacity()));
    Lighting::AddLight(start, Vector3::Lerp(Vector3::One, color, 0.7f) * (0.15f * blade.Opacity()));
}

} // namespace

void AI_182_FinalFractal(Projectile& projectile) {
    constexpr float kLife = 120;
    constexpr float kFade = 5;
    const Lap lap{projectile};
    const Vector2 start = OwnerOf(projectile).MountedCenter();
    if (projectile.type == ProjectileID::FinalFractal && FirstTime(lap.isHeard())) {
        SoundEngine::PlaySound(SoundID::Item169, projectile.Center());
    }

    // The wider the lap, the longer it takes.
    const float shortness = Utils::GetLerpValue(900, 0, projectile.velocity.Length() * 2, true);
    // A velocity of length 225 makes a lap 450 long and a shortness of 0.5, so the clock gains
    // 1.35 a call and the lap takes about 45 calls.
    lap.time() += MathHelper::Lerp(0.7f, 2, shortness);
    if (lap.time() >= kLife) {
        projectile.Kill();
        return;
    }
    Circle(lap, start, shortness);
    if (lap.time() < kLapTime) {
        ShedLight(lap, start);
    }
    // Set after ShedLight, whose glow therefore follows the opacity of the call before.
    projectile.SetOpacity(Utils::GetLerpValue(0, kFade, lap.time(), true) *
                          Utils::GetLerpValue(kLife, kLife - kFade, lap.time(), true));
}

void AI_168_FirstFractal(Projectile& projectile) {
    constexpr float kLife = 60;
    constexpr float kFade = 12;
    float& age = projectile.localAI[0];
    if (++age >= kLife - 1) {
        projectile.Kill();
        return;
    }
    PickLookOnce(projectile, 15);
    projectile.velocity = projectile.velocity.RotatedBy(ToDouble(projectile.ai[0]));
    projectile.SetOpacity(Utils::GetLerpValue(0, kFade, age, true) *
                          Utils::GetLerpValue(kLife, kLife - kFade, age, true));
    projectile.direction = projectile.spriteDirection = projectile.velocity.X > 0 ? 1 : -1;
    // The eighth of a turn suits a sprite drawn along its diagonal; when flipped, the diagonal
    // leans the other way, hence three eighths.
    projectile.rotation =
        projectile.velocity.ToRotation() +
        (projectile.spriteDirection == -1 ? MathHelper::Pi - MathHelper::PiOver4 : MathHelper::PiOver4);
    if (age > 7 && OneIn(15)) {
        const Color tint =
            Color::Lerp(projectile.GetFirstFractalColor(), Color::White, 0.3f * Main::rand().NextFloat());
        Emit(projectile.Center(), {.type = DustID::FireworksRGB,
                                   .alpha = 100,
                                   .color = tint,
                                   .scale = 0.7f,
                                   .pace = 0.5f,
                                   .push = projectile.velocity * 2,
                                   .place = projectile.Center(),
                                   .noGravity = true});
    }
}

} // namespace ProjectileAI
} // namespace sod
