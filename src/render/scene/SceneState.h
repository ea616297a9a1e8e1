#pragma once

// The counters and parameters that advance once in each drawn frame.

#include "render/sky/SkyColor.h"

namespace sod::Main {

/// How strongly glowing mushrooms darken the sky, eased over time.
inline float SmoothedMushroomLightInfluence = 0;

/// Renews the seed of tile flicker every fifth frame.
void AdvanceDrawCycle();

/// Splitting a stack speeds up for as long as it is held.
void AdvanceStackSplit();
void ReleaseStackSplit();

void AdvanceSunCircle();

/// Spends the frame's budget on drawing world sections to the map, and applies the map's queued changes.
void StreamMapSections();

void PlaceSkyGradient();
void AdvanceCloudAlpha();

/// Eases the mushroom light, and gathers what the surroundings do to the sky.
InfoToSetBackColor GatherSkyInfluences();

/// Zoom, and the flip of reversed gravity.
void UpdateViewMatrices();

void UpdateSepiaFilter();
void AdvanceMagmaFrame();
void PulseEssenceScale();
void DrawBlackFadeIn();

} // namespace sod::Main
