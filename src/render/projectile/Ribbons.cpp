// The glowing ribbons behind steered missiles, discs and phantom blades.

#include "base/utils/Interpolation.h"
#include "content/assets/AssetRepository.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/FinalFractalHelper.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "render/projectile/SpecialDraws.h"
#include "render/projectile/VertexStrip.h"

namespace sod {
namespace {

using Utils::GetLerpValue;

/// 1 where the ribbon begins, and nothing just before its end.
float Fading(float progress) {
    return 1 - GetLerpValue(0.0f, 0.98f, progress, true);
}

/// Rises fast and levels off.
float EaseOut(float progress) {
    return 1 - (1 - progress) * (1 - progress);
}

// Clamped to 0 and 1, so the colours and widths built on it stay at their end values outside the
// range.
float Within(float from, float to, float progress) {
    return GetLerpValue(from, to, progress, true);
}

// A divisor of 0 means no alpha at all, not a division. The colour channels keep their strength in
// either case.
Color WithAlpha(Color color, int divisor) {
    return {color, divisor == 0 ? 0 : color.A / divisor};
}

void RestartBatch() {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred);
}

// All the drawers share one strip, and each prepare call refills it. Draw it before another
// projectile is prepared.
VertexStrip& SharedStrip() {
    static VertexStrip strip;
    return strip;
}

// A ribbon's shader stays bound after its draw, so this puts the first plain pass back for what
// follows.
void BindPlainPass() {
    Deref(Main::pixelShader()).CurrentTechnique.Passes[0]->Apply();
}

// Holds the shader by reference, so settings made through it belong to the shared entry and not to
// this ribbon.
struct Ribbon {
    MiscShaderData& shader;
    VertexStrip::Look look;
    /// Rounded at sharp turns, and seen from one side only.
    bool isPadded = true;
};

void DrawRibbon(const Projectile& projectile, const Ribbon& ribbon) {
    // Ending the batch sends out the sprites queued so far, so they are drawn before the ribbon
    // and without its shader.
    RestartBatch();
    ribbon.shader.Apply(std::nullopt);
    Main::spriteBatch->OverloadedEffectPass = &ribbon.shader.Pass();
    if (ribbon.isPadded) {
        SharedStrip().PrepareStripWithProceduralPadding(projectile, ribbon.look);
    } else {
        SharedStrip().PrepareStrip(projectile, ribbon.look);
    }
    SharedStrip().DrawTrail(/*includeBacksides=*/!ribbon.isPadded);
    // The pass must be cleared before the batch is restarted, or later sprites would go through
    // the ribbon's shader.
    Main::spriteBatch->OverloadedEffectPass = nullptr;
    BindPlainPass();
    RestartBatch();
}

} // namespace

void FlameLashDrawer::Draw(const Projectile& projectile) {
    // A lash with one hit left burns darker and broader.
    const float transitToDark = Within(0, 6, SteeredMissileView{projectile}.stepsSpent());
    // The functions capture locals by reference. That holds because DrawRibbon finishes with them
    // before this method returns.
    const VertexStrip::Look look{[&](float progress) {
                                     const Color hot = Color::Lerp(Color::White, Color::Orange, 0.5f * transitToDark);
                                     // The darker the lash, the sooner it turns red. A quarter of
                                     // the way along, cooling is about 0.36 at first and 0.58 at
                                     // full darkness.
                                     const float cooling =
                                         Within(-0.1f * transitToDark, 0.7f - 0.2f * transitToDark, progress);
                                     return WithAlpha(Color::Lerp(hot, Color::Red, cooling) * Fading(progress), 8);
                                 },
                                 [&](float progress) {
                                     // The width tapers to 8 from 24, or from 40 at full darkness.
                                     // EaseOut opens it from nothing over the first few
                                     // hundredths, which gives a pointed tip.
                                     return MathHelper::Lerp(24 + 16 * transitToDark, 8, Within(0, 1, progress)) *
                                            EaseOut(Within(0, 0.06f + 0.01f * transitToDark, progress));
                                 }};
    MiscShaderData& shader = GameShaders::Misc["FlameLash"];
    DrawRibbon(projectile, {shader.UseSaturation(-2).UseOpacity(MathHelper::Lerp(4, 8, transitToDark)), look});
}

void MagicMissileDrawer::Draw(const Projectile& projectile) {
    const VertexStrip::Look look{
        [](float progress) {
            const Color color = Color::Lerp(Color::White, Color::Violet, Within(0, 0.7f, progress));
            return WithAlpha(color * Fading(progress), 2);
        },
        [](float progress) {
            // The second factor makes the point: the width is 0 at the start, about 28 at 0.07 and
            // 32 from 0.2 on.
            return MathHelper::Lerp(26, 32, Within(0, 0.2f, progress)) * Within(0, 0.07f, progress);
        }};
    DrawRibbon(projectile, {GameShaders::Misc["MagicMissile"].UseSaturation(-2.8f).UseOpacity(2), look});
}

void RainbowRodDrawer::Draw(const Projectile& projectile) {
    const VertexStrip::Look look{
        [](float progress) {
            // One round of hues takes 0.625 of the ribbon. Subtracting the time makes the bands
            // drift from its beginning to its end.
            const float hue = std::fmod(1.6f * progress - Main::GlobalTimeWrappedHourly, 1.0f);
            // The range starts below 0, so the very beginning is already about 29% tinted.
            const Color color = Color::Lerp(Color::White, Main::hslToRgb(hue, 1, 0.5f), Within(-0.2f, 0.5f, progress));
            return WithAlpha(color * Fading(progress), 0);
        },
        [](float progress) { return MathHelper::Lerp(0, 32, EaseOut(Within(0, 0.2f, progress))); }};
    DrawRibbon(projectile, {GameShaders::Misc["RainbowRod"].UseSaturation(-2.8f).UseOpacity(4), look});
}

void EmpressBladeDrawer::Draw(const Projectile& projectile) {
    // ColorStart and ColorEnd must be set before the call, as this drawer is used for one blade
    // after another.
    const VertexStrip::Look look{[this](float progress) {
                                     return WithAlpha(Color::Lerp(ColorStart, ColorEnd, Within(0, 0.7f, progress)) *
                                                          (1 - Within(0, 0.98f, progress)),
                                                      2);
                                 },
                                 [](float) { return 36.0f; }};
    DrawRibbon(projectile, {GameShaders::Misc["EmpressBlade"].UseShaderSpecificData({1, 0, 0, 0.6f}), look, false});
}

/// The disc stays in the batch of the sprites around it.
void LightDiscDrawer::Draw(const Projectile& projectile) {
    // Applied directly, without DrawRibbon's restarts, so the plain pass has to be bound again by
    // hand at the end.
    GameShaders::Misc["LightDisc"].UseSaturation(-2.8f).UseOpacity(2).Apply(std::nullopt);
    SharedStrip().PrepareStripWithProceduralPadding(
        projectile, {[](float progress) {
                         // The fourth power fades fast: halfway along only 1/32 of the colour is
                         // left.
                         const float squared = (1 - progress) * (1 - progress);
                         return WithAlpha(Color(48, 63, 150) * (squared * squared * 0.5f), 0);
                     },
                     [](float) { return 16.0f; }});
    SharedStrip().DrawTrail(/*includeBacksides=*/false);
    BindPlainPass();
}

void FinalFractalHelper::Draw(const Projectile& projectile) {
    const auto request = [](const char* path) {
        return Deref(Main::Assets).Request<Texture2D>(path, AssetRequestMode::ImmediateLoad);
    };
    const Asset<Texture2D> FinalFractalAsset = request("Images/Extra_201");
    const Asset<Texture2D> MagicMissileTrailErosionAsset = request("Images/Extra_193");

    // The sword carried by the projectile picks the profile, which sets both the colour and the
    // constant width of the trail.
    const FinalFractalProfile profile = GetFinalFractalProfile(ToInt(PhantomSwordView{projectile}.sword()));
    const VertexStrip::Look look{[&](float progress) { return WithAlpha(profile.trailColor * Fading(progress), 2); },
                                 [&](float) { return profile.trailWidth; }};
    MiscShaderData& shader = GameShaders::Misc["FinalFractal"]
                                 .UseShaderSpecificData({4, 0, 0, 4})
                                 .UseImage0(FinalFractalAsset)
                                 .UseImage1(MagicMissileTrailErosionAsset);
    DrawRibbon(projectile, {shader, look, false});
}

} // namespace sod
