// The weapons of the empress: each a white core in a rainbow rim, with fading copies behind it.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/RenderState.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"
#include "render/scene/EntitySprites.h"

namespace sod {
namespace {

using namespace ProjectileDrawing;

// In pixels, at full reach. The last of the six laggards stands at 5/6 of it, which is 100.
constexpr float kTrailLength = 120;

// The mirror flag is dropped so that the rotation alone tells which way the weapon points.
// ForEachLaggard relies on this when it sets the copies back along that rotation.
Sprite CoreOf(const DrawnProjectile& drawn) {
    Sprite core = drawn.Centred(Utils::Frame(drawn.texture())).At(ToScreen(drawn.projectile.Center()));
    core.effects = SpriteEffects::None;
    return core;
}

/// Calls `draw(copy, strength)` for six copies that lag behind, the last to fade first.
void ForEachLaggard(const Sprite& core, float reach, auto draw) {
    for (int i = 0; i < 6; i++) {
        // Copy 0 lies right on the core at full strength; copy 3 is 60 pixels behind at half
        // strength when the reach is 1.
        const float lag = i / 6.0f;
        draw(core.Moved(Spoke(core.rotation, -kTrailLength * lag * reach)), 1 - lag);
    }
}

float ReachAtSpeed(const Projectile& shot) {
    // Under a speed of 1 the copies close up on the core, and at rest they all lie on it. From 1
    // upwards the trail has its full length.
    return Utils::GetLerpValue(0, 1, shot.velocity.Length(), true);
}

} // namespace

void Main::DrawProj_FairyQueenRangedItemShot(Projectile& projectile) {
    const DrawnProjectile drawn(projectile);
    const float opacity = projectile.Opacity();
    // The shot grows from 0.7 to full size in its first 5 ticks. The rim's distance below is
    // multiplied by the same scale, so it keeps its proportion to the core.
    const float scale = MathHelper::Lerp(0.7f, 1, Utils::GetLerpValue(0, 5, AgeingView{projectile}.age(), true));
    const Sprite core = CoreOf(drawn).AtScale(scale);
    if (opacity > 0) {
        const Color trail = projectile.GetFairyQueenWeaponsColor(0) * opacity;
        ForEachLaggard(core, ReachAtSpeed(projectile),
                       [&](const Sprite& copy, float strength) { copy.Tinted(trail * strength).DrawUndyed(); });
        for (int i = 0; i < 4; i++) {
            core.Moved(Spoke(i * MathHelper::PiOver2 + core.rotation, 4 * scale))
                .Tinted(projectile.GetFairyQueenWeaponsColor(0.5f) * opacity)
                .DrawUndyed();
        }
    }
    // Drawn last, so that the white lies over both the trail and the rim.
    core.Tinted(HalfAlpha(Color::White * opacity)).DrawUndyed();
}

/// A long ray shows where the lance will fly.
void Main::DrawProj_FairyQueenLance(Projectile& projectile) {
    constexpr int kRayLength = 3600;
    const DrawnProjectile drawn(projectile);
    const float age = EmpressShotView{projectile}.age();
    const Color hue = projectile.AI_171_GetColor();
    const Color glow(hue, 0);

    const auto& sheet = TextureAssets::Extra[ExtrasID::FairyQueenLance];
    // The division is between whole numbers and rounds down: a sheet 1000 wide gives 3, not 3.6.
    // Max keeps a width of 0 from being a divisor.
    const float length = ToFloat(kRayLength / Max(Utils::Width(sheet), 1));
    // The ray comes up over 10 ticks and goes out between 55 and 60, just while the lance below
    // grows to its full size.
    Sprite ray = CoreOf(drawn).WholeOf(sheet).Tinted(glow * Utils::GetLerpValue(60, 55, age, true) *
                                                     Utils::GetLerpValue(0, 10, age, true));
    // Pivoting on the left edge makes the ray start at the lance and run forward from it.
    ray.origin.X = 0;
    // The strong ray covers half the length and the faint one all of it, so the near half is
    // brighter than the far one.
    ray.AtScale({length * 0.5f, 2.0f}).DrawUndyed();
    ray.Faded(0.3f).AtScale({length, 2.0f}).DrawUndyed();

    const float scale = MathHelper::Lerp(0.7f, 1, Utils::GetLerpValue(55, 60, age, true));
    const Sprite core = CoreOf(drawn).AtScale(scale);
    // No clamp is asked for here. Before age 10 the value is negative, which the condition turns
    // away.
    if (const float strength = Utils::GetLerpValue(10, 60, age); strength > 0) {
        const float reach = ReachAtSpeed(projectile);
        // Runs from the farthest copy to the nearest, so nearer ones lie on top. At i = 6 the
        // strength is 0; at i = 3 it is half. A smaller, faint white copy gives each streak a pale
        // middle.
        for (int i = 6; i > 0; i--) {
            const float lag = i / 6.0f;
            const Sprite copy = core.Moved(Spoke(core.rotation, -kTrailLength * lag * reach));
            copy.Tinted(glow * (strength * (1 - lag))).DrawUndyed();
            copy.Tinted(Color(255, 255, 255, 0) * (0.15f * strength * (1 - lag))).Scaled(0.85f).DrawUndyed();
        }
        const Sprite rim = core.Tinted(HalfAlpha(hue) * strength);
        for (int i = 0; i < 4; i++) {
            rim.Moved(Spoke(i * MathHelper::PiOver2 + core.rotation, 2 * scale)).DrawUndyed();
        }
        rim.Scaled(1.1f).DrawUndyed();
    }
    // Outside the condition above, because the core fades in from age 0, before trail and rim
    // begin.
    core.Tinted(HalfAlpha(Color::White * Utils::GetLerpValue(0, 20, age, true))).DrawUndyed();
}

void Main::DrawProj_EmpressBlade(Projectile& projectile, float hue) {
    // The flock may wear another dye than what was drawn last.
    CurrentDrawnEntityShader = -1;
    PrepareDrawnProjectileDrawing(projectile);
    const DrawnProjectile drawn(projectile);
    const float swing = EmpressBladeView{projectile}.swing();
    const float opacity = projectile.Opacity();
    const Color rim = HalfAlpha(projectile.GetFairyQueenWeaponsColor(0.5f, 0, hue));
    // The drawn blade is a quarter turn away from the projectile's rotation. Laggards and ring
    // below read the sprite's rotation, so they follow this turned one.
    const Sprite core = CoreOf(drawn).TurnedTo(projectile.rotation - MathHelper::PiOver2);
    if (const float strength = opacity * 0.3f; strength > 0) {
        // The trail shows for a swing between 40 and 70 and is full from 45 to 50; at 60 it is at
        // half.
        const float thrust = Utils::GetLerpValue(70, 50, swing, true) * Utils::GetLerpValue(40, 45, swing, true);
        // The reach opens from 0 at swing 60 to full at 50, so at 55 the last copy is 50 pixels
        // behind. The copies are half as large again as the blade.
        ForEachLaggard(core.Scaled(1.5f), Utils::GetLerpValue(60, 50, swing, true),
                       [&](const Sprite& copy, float fade) { copy.Tinted(rim * (strength * fade * thrust)).Draw(); });
        core.Tinted(rim * strength).DrawRing(4, Spoke(core.rotation, 4 * core.scale.X));
    }
    const Color white = Color::White * opacity;
    // The alpha is cut to 70% while the colour stays whole: at full opacity it is 178 against 255.
    core.Tinted({white, ToInt(white.A * 0.7f)}).Draw();
    core.Tinted(rim * (opacity * 0.15f)).Draw();
}

void Main::DrawProj_CoolWhipMinion(Projectile& projectile) {
    const DrawnProjectile drawn(projectile);
    const float opacity = projectile.Opacity();
    const Color frost = Color::White * 0.5f;
    // The flake is drawn at its natural size, whatever the projectile's scale.
    const Sprite flake = CoreOf(drawn).AtScale(1);
    if (opacity > 0) {
        // The copies step back by one velocity at a time. Their strengths are 1, 0.75, 0.5 and
        // 0.25 of the opacity, and the first lies on the flake itself.
        for (int i = 0; i < 4; i++) {
            flake.Moved(projectile.velocity * ToFloat(-i))
                .Tinted(Color(frost, 0) * (opacity * (4 - i) * 0.25f))
                .DrawUndyed();
        }
        for (int i = 0; i < 4; i++) {
            flake.Moved(Spoke(i * MathHelper::PiOver2 + projectile.rotation, 4))
                .Tinted(Color(frost, 127) * opacity)
                .DrawUndyed();
        }
    }
    flake.Tinted(HalfAlpha(Color::White * opacity)).DrawUndyed();
}

/// Fifteen streaks sweep across the sky where the empress fell.
void Main::DrawMurderAurora(Projectile& projectile) {
    constexpr int kStreaks = 15;
    const DrawnProjectile drawn(projectile);
    const float left = ToFloat(projectile.timeLeft);
    // The motion below uses whole multiples of this cycle and the hue is wrapped, so nothing jumps
    // when it starts again from 0.
    const float cycle = Mod(GlobalTimeWrappedHourly, 10) / 10;
    const float clock = cycle * MathHelper::TwoPi;
    // Time left counts down, so the bounds read backwards: the aurora comes up from 210 to 150 and
    // goes out over the last 60. With 30 left, `end` is 0.5, fade is 0.5 and bloom 0.35.
    const float end = Utils::GetLerpValue(0, 60, left, true);
    const float fade = end * Utils::GetLerpValue(210, 150, left, true);
    const float bloom = MathHelper::Lerp(0.2f, 0.5f, end * Utils::GetLerpValue(210, 90, left, true));
    const float full = 800.0f / Max(Utils::Width(drawn.texture()), 1);
    const Sprite core = CoreOf(drawn);
    for (int i = 0; i < kStreaks; i++) {
        const float sway = std::sin(clock + MathHelper::PiOver2 + i * 0.5f);
        // Later streaks swing less far: the first goes 300 pixels to either side, the last 258.
        // The vertical wave runs at twice the pace.
        const Vector2 offset((300 - 3 * i) * sway, std::sin(clock * 2 + MathHelper::Pi / 3 + i) * 30 - 3 * i);
        Color color = hslToRgb(Mod(cycle + (sway * 0.5f + 0.5f) * 0.6f, 1), 1, 0.5f) * (fade * bloom);
        // Less alpha at the same colour lets the overlapping streaks brighten one another under
        // premultiplied blending.
        color.A /= 4;
        // Sizes climb in even steps, and the last streak reaches the whole of `full` before the
        // factor 0.3.
        const float size = (full * 0.8f + full * 0.2f / kStreaks * (i + 1)) * 0.3f;
        // The tilt follows the sway, up to 13.5 degrees. The added multiple of pi turns odd
        // streaks upside down.
        core.Moved(offset)
            .Tinted(color)
            .TurnedTo(sway * -MathHelper::PiOver4 * 0.3f + MathHelper::PiOver2 + i * MathHelper::Pi)
            .AtScale({size * 3, size * 6})
            .Draw();
    }
}

} // namespace sod
