#pragma once

// The counters and parameters from which the scene is drawn.

#include "render/sky/SkyColor.h"

namespace sod::Main {

/// How strongly glowing mushrooms darken the sky, eased over time.
inline float SmoothedMushroomLightInfluence = 0;

/// Moves on by a tick what everybody sees alike: flicker, clouds, lava and the flames around players.
void AnimateScenery();
/// Moves on by a tick what the current user sees alone.
void AnimateView();

/// How many ticks the frame being drawn follows: two at 30 frames a second.
inline int ticksInFrame = 1;
void CountTicksInFrame();

/// Splitting a stack speeds up for as long as it is held. It is as fast at any frame rate.
void AdvanceStackSplit();
void ReleaseStackSplit();
/// How many turns a held button has in this frame once the next has come, and how many items it takes in them.
inline int turnsInFrame = 1;
inline int splitsInFrame = 1;

/// Spends the frame's budget on drawing world sections to the map, and applies the map's queued changes.
void StreamMapSections();

/// Has a worker read the images that the current user would see within the next screen in any direction.
void ReadyImagesAhead();

void PlaceSkyGradient();

/// Gathers what the surroundings do to the sky.
InfoToSetBackColor GatherSkyInfluences();

/// Zoom, and the flip of reversed gravity.
void UpdateViewMatrices();

void UpdateSepiaFilter();
/// Whether the view, which has just cut to another place, still waits for images of it. Gets the next one ready.
bool StaysBlack();
void DrawBlackFadeIn();

} // namespace sod::Main
