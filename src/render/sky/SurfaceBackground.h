#pragma once

// The landscape behind the surface: clouds, mountains, the biome's layers and fog.

#include "game/state/BackdropStyles.h"

namespace sod::Main {

/// Chooses and fades the backdrop, then draws it and the underworld's into the open main batch.
void DrawBG();

/// The style that the surroundings of the view call for.
int GetPreferredBGStyleForPlayer();

// One step of the fades toward `bgStyle`, or toward the style given.
void UpdateBGVisibility_BackLayer(std::optional<int> targetBiomeOverride = {},
                                  std::optional<float> transitionAmountOverride = {});
void UpdateBGVisibility_FrontLayer(std::optional<int> targetBiomeOverride = {},
                                   std::optional<float> transitionAmountOverride = {});

/// The sky where `PlaceSkyGradient` has put it, into the open main batch.
void DrawSkyGradient();

void DrawSurfaceBG();

/// The dark flash that covers a change of an area's backdrop.
void DrawSurfaceBG_DrawChangeOverlay(int backgroundAreaId);

/// A plain gradient for an area of the world, into the open tile batch.
void DrawSimpleSurfaceBackground(Vector2 areaPosition, int areaWidth, int areaHeight);

} // namespace sod::Main
