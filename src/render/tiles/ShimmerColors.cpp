// The colours of shimmer and of its sparkles.
#include "framework/graphics/VertexColors.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/world/light/ShimmerLight.h"
#include "render/tiles/LiquidRenderer.h"

namespace sod {
namespace {

/// A pure hue that adds light.
Color GlitterHue(float x, float y) {
    const double hue = std::fmod((Main::timeForVisualEffects / 30 + ToDouble(y / 6 + x)) / 6, 1.0);
    return Main::hslToRgb(ToFloat(hue), 1, 0.5f, 0);
}

template <class ColorAt>
VertexColors AtCorners(int cellX, int cellY, ColorAt colorAt) {
    const auto x = ToFloat(cellX);
    const auto y = ToFloat(cellY);
    return {colorAt(x, y), colorAt(x + 1, y), colorAt(x + 1, y + 1), colorAt(x, y + 1)};
}

} // namespace

float LiquidRenderer::GetShimmerWave(float x, float y) {
    return ShimmerLight::Wave(x, y);
}

Color LiquidRenderer::GetShimmerColor(float x, float y, float opacity) {
    const float pale = ShimmerLight::Paleness(x, y);
    return {ToInt((40 * pale + 165) * opacity), ToInt((75 * pale + 130) * opacity), ToInt((17 * pale + 238) * opacity),
            ToInt(255 * opacity)};
}

Vector4 LiquidRenderer::GetShimmerBaseColor(float x, float y) {
    return ShimmerLight::BaseColor(x, y);
}

void LiquidRenderer::SetShimmerVertexColors(VertexColors& colors, float opacity, int x, int y) {
    colors = AtCorners(x, y, [=](float atX, float atY) { return GetShimmerColor(atX, atY, opacity); });
}

int LiquidRenderer::GetShimmerFrame(bool top, float x, float y) {
    const double phase = ShimmerLight::WavePhase(x + 0.5f, y + 0.5f) + (top ? 0 : ToDouble(x + y + 1));
    return (ToInt(phase) % ANIMATION_FRAME_COUNT + ANIMATION_FRAME_COUNT) % ANIMATION_FRAME_COUNT;
}

float LiquidRenderer::GetShimmerGlitterOpacity(bool top, float x, float y) {
    if (top) {
        return 0.5f;
    }
    const float crest = (Max(GetShimmerWave(x, y), -0.5f) + 0.5f) / 1.5f;
    const double twinkle =
        std::sin(Main::timeForVisualEffects / 180 + (36469 * ToDouble(x) + 18012 * ToDouble(y)) / 10);
    return 2 * Clamp(crest * 0.35f * ToFloat(twinkle), 0.0f, 0.5f);
}

Color LiquidRenderer::GetShimmerGlitterColor(bool top, float x, float y) {
    return Color(GlitterHue(x, y).ToVector4() * GetShimmerGlitterOpacity(top, x, y));
}

Color LiquidRenderer::GetShimmerGlitterColor(bool top, float x, float y, float opacity) {
    return GlitterHue(x, y) * (GetShimmerGlitterOpacity(top, x, y) * opacity);
}

void LiquidRenderer::SetShimmerVertexColors_Sparkle(VertexColors& colors, float opacity, int x, int y, bool top) {
    colors = AtCorners(x, y, [=](float atX, float atY) { return GetShimmerGlitterColor(top, atX, atY, opacity); });
}

std::uint32_t LiquidRenderer::SimpleWhiteNoise(std::uint32_t x, std::uint32_t y) {
    return (((x & 0xFFFF) * 36469 + (x >> 16)) << 16) + (y & 0xFFFF) * 18012 + (y >> 16);
}

} // namespace sod
