/*
 * Keeps a colour as slider positions and converts it from and to RGB. Setting a colour leaves
 * Alpha as it was, even when the given colour carries its own.
 */
#include "unwired/interface/widgets/ColorSlidersSet.h"

#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

void ColorSlidersSet::SetHSL(Color color) {
    SetHSL(Main::rgbToHsl(color));
}

void ColorSlidersSet::SetHSL(Vector3 hsl) {
    Hue = hsl.X;
    Saturation = hsl.Y;
    Luminance = hsl.Z;
}

Color ColorSlidersSet::GetColor() const {
    // The slider's 0 to 1 becomes 0 to 255 here.
    return {Main::hslToRgb(Hue, Saturation, Luminance), ToInt(Alpha * 255)};
}

void ColorSlidersSet::ApplyToMainLegacyBars() const {
    Main::hBar() = Hue;
    Main::sBar() = Saturation;
    Main::lBar() = Luminance;
    Main::aBar() = Alpha;
}

} // namespace sod
