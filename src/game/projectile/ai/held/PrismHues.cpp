// The colours of the rainbow prism's beams. A few names have colours of their own.

#include "base/utils/Interpolation.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"

namespace sod {
namespace {

constexpr float kBeams = 6;

// Swings from -1 to 1 and back once per period of the visual clock, so beams drawn at the same
// moment agree.
float Wave(double period) {
    return ToFloat(std::cos(Main::timeForVisualEffects / period * ToDouble(MathHelper::TwoPi)));
}

/// Between two colours along the fan, and back.
float HueOfBlend(Color from, Color to, float beam) {
    const float way = Utils::PingPongFrom01To010(beam / kBeams);
    // Smoothing twice holds the colours near both ends and hurries the change between them: a
    // third of the way becomes 0.26 and then 0.17.
    const float eased = MathHelper::SmoothStep(0, 1, MathHelper::SmoothStep(0, 1, way));
    // Only the hue of the blend is kept; its saturation and lightness are dropped.
    return Main::rgbToHsl(Color::Lerp(from, to, eased)).X;
}

struct NamedHue {
    std::string_view owner;
    float (*hue)(float beam);
    /// The luminance swings between these; with none it is left alone.
    float darkest = 0;
    // At zero the alpha below is not applied either. Equal bounds give a steady luminance.
    float brightest = 0;
    double pulsePeriod = 1;
    float alpha = 0;
};

constexpr NamedHue kNamedHues[] = {
    {"Glade", [](float) { return 0.33f; }},
    {"Ember", [](float) { return 0.05f + 0.04f * Wave(180); }},
    {"Tide", [](float) { return 0.55f + 0.06f * Wave(270); }},
    {"Static", [](float) { return Main::rand().NextFloat(); }},
    {"Orchid", [](float beam) { return MathHelper::Lerp(0.75f, 0.92f, Utils::Turn01ToCyclic010(beam / kBeams)); }},
    {"Harvest", [](float beam) { return HueOfBlend(Color::Gold, Color::Crimson, beam); }},
    {"Midnight", [](float) { return 0.66f + 0.02f * Wave(140); }, 0.15f, 0.35f, 105, 0.3f},
    {"Eclipse", [](float) { return 0.08f; }, 0.25f, 0.25f, 1, 0.4f},
};

} // namespace

float Projectile::GetLastPrismHue(float laserIndex, float& laserLuminance, float& laserAlphaMultiplier) const {
    const Player& player = Main::player[owner];
    const auto* named = std::ranges::find(kNamedHues, std::string_view(player.name), &NamedHue::owner);
    if (!player.active || named == std::end(kNamedHues)) {
        // The index is cut to a whole number, so the hues are sixths of the circle: 2.7 counts as
        // beam 2 and gives 0.33.
        return ToFloat(ToInt(laserIndex)) / kBeams;
    }
    if (named->brightest > 0) {
        // Brings the wave from -1 to 1 into 0 to 1. Bounds of 0.15 and 0.35 give 0.25 at its
        // midpoint.
        const float swing = Utils::GetLerpValue(-1, 1, Wave(named->pulsePeriod));
        // The two reference arguments are written only in this branch, so the caller has to give
        // them usable values beforehand.
        laserLuminance = MathHelper::Lerp(named->darkest, named->brightest, swing);
        laserAlphaMultiplier = named->alpha;
    }
    return named->hue(laserIndex);
}

} // namespace sod
