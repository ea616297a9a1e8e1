#pragma once

// The colour of the sky. A frame calls the three operations in the order they are declared.

namespace sod::Main {

/// What the surroundings of the view do to the sky. An influence of 1 is a biome at its full strength.
struct InfoToSetBackColor {
    bool isInGameMenuOrIsServer = false;
    float CorruptionBiomeInfluence = 0;
    float CrimsonBiomeInfluence = 0;
    float JungleBiomeInfluence = 0;
    float MushroomBiomeInfluence = 0;
    float GraveyardInfluence = 0;
    bool BloodMoonActive = false;
    bool LanternNightActive = false;
};

/// Sets `ColorOfTheSkies` and `BackdropLight`, gives the tints of the sun and the moon, and advances `eclipseLight`.
void SetBackColor(const InfoToSetBackColor& info, Color& sunColor, Color& moonColor);

/// The light on the sky's own picture, its clouds and the hills. Rain takes less from it than from `ColorOfTheSkies`,
/// which lights the land, so that the hour still shows.
Color BackdropLight();

/// Derives `tileColor`, the daylight on the land.
void ApplyColorOfTheSkiesToTiles();

/// Sets `atmo`, and fades both lights toward space.
void UpdateAtmosphereTransparencyToSkyColor();

/// Whether the top of the view is high enough for the sky to show.
bool IsSurfaceInView();

} // namespace sod::Main
