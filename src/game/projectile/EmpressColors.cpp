// The shifting colours of the weapons that the empress leaves, and of the floating daggers.

#include "game/entities/Projectile.h"
#include "game/entities/views/Shots.h"
#include "game/state/Hsl.h"

namespace sod {

Color Projectile::GetFairyQueenWeaponsColor(float alphaChannelMultiplier, float lerpToWhite,
                                            std::optional<float> rawHueOverride) const {
    const float hue = Mod(rawHueOverride.value_or(EmpressShotView{*this}.hue()) + 0.5f, 1.0f);
    Color color = Main::hslToRgb(hue, 1, 0.5f) * Opacity();
    if (lerpToWhite != 0) {
        color = Color::Lerp(color, Color::White, lerpToWhite);
    }
    return {color, ToInt(color.A * alphaChannelMultiplier)};
}

/// One of six, the same on every machine.
Color Projectile::GetFloatingDaggerMinionGlowColor() const {
    return Main::hslToRgb(0.66f + 0.33f * ToFloat(identity % 6) / 6, 0.7f, 0.6f) * 0.7f;
}

} // namespace sod
