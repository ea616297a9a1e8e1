/*
 * Turns a cell position and the visual-effects clock into a colour by way of a sine wave.
 */
#include "game/world/light/ShimmerLight.h"

#include "game/state/FrameState.h"

namespace sod {

double ShimmerLight::WavePhase(float x, float y) {
    return ToDouble((x + y / 6) / 10) - Main::timeForVisualEffects / 360;
}

float ShimmerLight::Wave(float x, float y) {
    return ToFloat(std::sin(WavePhase(x, y) * ToDouble(MathHelper::TwoPi)));
}

float ShimmerLight::Paleness(float x, float y) {
    // Runs from -0.3 to 0.5, so a trough takes the weight below zero.
    return 0.4f * Wave(x, y) + 0.1f;
}

Vector4 ShimmerLight::BaseColor(float x, float y) {
    return Vector4::Lerp(Color(165, 130, 238).ToVector4(), Color(205, 205, 255).ToVector4(), Paleness(x, y));
}

} // namespace sod
