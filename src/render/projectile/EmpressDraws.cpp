// The glowing orb of the princess's weapon, and the empress's sun rays and pellet storms.

#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Shots.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/Palette.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"

namespace sod::Main {
namespace {

using ProjectileDrawing::DrawnProjectile;
using ProjectileDrawing::HalfAlpha;
using ProjectileDrawing::Sprite;
using ProjectileDrawing::ToScreen;

/// On the projectile's centre, whichever way it faces.
Sprite Unmirrored(Projectile& shot, int frames) {
    // The source is the first row of `frames`; callers that animate move it to another row
    // themselves. Clearing the effects drops the flip that the facing may have set.
    const DrawnProjectile drawn(shot);
    Sprite sprite = drawn.Centred(Utils::Frame(drawn.texture(), 1, frames));
    sprite.effects = SpriteEffects::None;
    return sprite;
}

} // namespace

void DrawProj_PrincessWeapon(Projectile& projectile) {
    const bool shimmered = PrincessOrbView{projectile}.isShimmered() == 1;
    const Color base = (shimmered ? Color(255, 0, 30, 180) : Color::TransparentWhite) * projectile.Opacity();
    const Color hue(hslToRgb(shimmered ? 0.96f : 0.92f, 1, 0.5f) * projectile.Opacity(), 0);
    const Sprite orb = Unmirrored(projectile, 1).At(ToScreen(projectile.Center()));
    // The orb is built twice, at its inner scale and then at its full one. In both rounds the hue
    // goes over the base and is 5% smaller, which leaves a thin edge of base.
    for (const float scale : {PrincessOrbView{projectile}.innerScale(), projectile.scale}) {
        orb.Tinted(base * 0.6f).AtScale(scale).DrawUndyed();
        orb.Tinted(hue * 0.6f).AtScale(scale * 0.95f).DrawUndyed();
    }
}

void DrawProj_SunDance(Projectile& projectile) {
    const float age = EmpressShotView{projectile}.age();
    // Fades in over 30 ticks, holds until 150 and is gone at 180; at 165 it is at half.
    const float fade = Utils::GetLerpValue(0, 30, age, true) * Utils::GetLerpValue(180, 150, age, true);
    const float growth = Utils::GetLerpValue(40, 60, age, true);
    // The hue starts from the ray's angle and runs once through the circle in 180 ticks. Angle pi
    // at age 90 gives 1, which Mod brings back to 0.
    const float hue = EmpressShotView{projectile}.angle() / MathHelper::TwoPi + age / 180;

    Sprite core = Unmirrored(projectile, 2).At(ToScreen(projectile.Center()));
    // The pivot sits near the left end at mid-height, so the ray reaches out from the centre
    // instead of lying across it.
    core.origin = core.source.Size() * Vector2(0.03f, 0.5f);
    // Growth thickens the ray but doesn't lengthen it: at age 50 it is 0.5 and the factor is
    // 0.475.
    core.scale.Y *= MathHelper::Lerp(0.25f, 0.7f, growth);
    core.color = hslToRgb(Mod(hue, 1), 1, 1) * fade;
    // Copied after the pivot, scale and colour are set, because it shares them all and differs in
    // its row of the sheet. Moving it up would lose them.
    const Sprite halo = core.Showing(Utils::Frame(*core.texture, 1, 2, 0, 1));

    const auto glow = [&](float hueShift, float fullLuminosity) {
        const Color color = NPC::ShouldEmpressBeEnraged()
                                ? OurFavoriteColor
                                : hslToRgb(Mod(hue + hueShift, 1), 1, MathHelper::Lerp(0.3f, fullLuminosity, growth));
        return halo.Tinted(HalfAlpha(Color::Lerp(color * fade, Color::White, 0.1f)));
    };
    // The widest glow goes first and the narrower ones cover its middle. The last halo has the
    // strength of `growth`, so it doesn't show before age 40.
    glow(0.3f, 0.66f).Scaled(1.2f).DrawUndyed();
    glow(0.15f, 0.5f).Scaled(1.1f).DrawUndyed();
    core.Faded(0.5f).DrawUndyed();
    halo.Faded(growth).DrawUndyed();
}

void DrawProj_PelletStorms(Projectile& projectile) {
    constexpr int kFrames = 4;
    // Not const, because the loop below moves its source to another row. The lambda holds it by
    // reference, so the row must be set before drawPellet is called.
    Sprite pellet = Unmirrored(projectile, kFrames);
    const Color rim = HalfAlpha(projectile.AI_171_GetColor());
    const Color heart = HalfAlpha(Color::White * projectile.Opacity());
    const auto drawPellet = [&](Vector2 offset, float strength) {
        pellet.Moved(offset).Tinted(rim * strength).Scaled(1.3f).Draw();
        pellet.Moved(offset).Tinted(heart * strength).Draw();
    };

    const int storms = projectile.AI_172_GetPelletStormsCount();
    bool anyUnfinished = false;
    bool lastStormIsOut = false;
    for (int stormIndex = 0; stormIndex < storms; stormIndex++) {
        const Projectile::HallowBossPelletStormInfo storm = projectile.AI_172_GetPelletStormInfo(stormIndex);
        for (int bullet = 0; bullet < storm.BulletsInStorm; bullet++) {
            const float progress = storm.GetBulletProgress(bullet);
            // Counted before the validity check, so a bullet that is skipped can still keep the
            // core showing.
            anyUnfinished |= progress <= 1;
            if (!storm.IsValid(bullet)) {
                continue;
            }

            // Neighbouring bullets are one frame apart and storms two, as 6 modulo 4 is 2. At time
            // 8, bullet 1 of storm 1 gets 2 + 1 + 6 = 9, which is frame 1.
            const int frame = (ToInt(timeForVisualEffects * 0.25) + bullet + 6 * stormIndex) % kFrames;
            pellet.source.Y = frame * pellet.source.Height;
            // The pellet sprite already stands on the projectile's centre, so an offset from there
            // is wanted. Strength rises in the first tenth of the flight and falls in the last
            // fifth: progress 0.05 and 0.9 both give one half.
            drawPellet(storm.GetBulletPosition(bullet, projectile.Center()) - projectile.Center(),
                       Utils::GetLerpValue(0, 0.1f, progress, true) * Utils::GetLerpValue(1, 0.8f, progress, true));
            lastStormIsOut |= stormIndex == storms - 1 && progress > 0;
        }
    }

    // The core is spent once its last storm has left it.
    if (anyUnfinished && !lastStormIsOut) {
        // With no storms at all, anyUnfinished stays false and the core isn't drawn either.
        drawPellet(Vector2::Zero, 1);
    }
}

} // namespace sod::Main
