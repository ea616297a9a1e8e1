/*
 * Supplies the colour, rotation and scale used to show a dust particle. Most getters pass a value
 * straight through.
 */
#include "render/particles/Dust.h"

namespace sod {

void Dust::InitAlphaTable() {
    Pending();
}

Color Dust::GetAlpha(Color newColor) const {
    Pending();
    // The incoming colour comes back unchanged, including its alpha.
    return newColor;
}

Color Dust::GetColor(Color) const {
    Pending();
    // Unlike GetAlpha(), this drops its argument and returns a value-initialised Color.
    return {};
}

float Dust::GetVisualRotation() const {
    Pending();
    // The visual rotation equals the stored one, with no extra spin.
    return rotation;
}

float Dust::GetVisualScale() const {
    Pending();
    return scale;
}

} // namespace sod
