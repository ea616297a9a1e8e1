// What the simulation asks of the scene, above all of the effects that lie over all of it. Each is known by name.
#pragma once

#include "base/math/Color.h"
#include "base/math/Point.h"
#include "base/math/Vector2.h"

namespace sod::SceneRequests {

/// Both take a moment to fade. A machine without a screen ignores them.
void ShowSky(std::string_view name, bool show, Vector2 position = {});
void ShowOverlay(std::string_view name, bool show, Vector2 position = {});

bool IsSkyShown(std::string_view name);

/// In ticks; nothing on a machine without that sky.
std::optional<int> CreditsRollLength();

struct FilterLook {
    float intensity = 1;
    float progress = 0;
    Vector2 target;
};

/// Starts the filter if it does not run yet.
void ShowFilter(std::string_view name, Vector2 position = {});
void ShowFilter(std::string_view name, const FilterLook& look);
void SetFilterIntensity(std::string_view name, float intensity);
void EndFilter(std::string_view name);
/// Whether the current user's view has it.
bool IsFilterShown(std::string_view name);

/// Puts out at once whatever the world lays over the current user's view.
void ClearVisualPostProcessEffects();

// Both stir the liquids in every view.
void Ripple(Vector2 position);
void Ripple(Vector2 position, Color waveData, Vector2 size, float rotation);

/// Gets one more of the images ready that a world's first picture shows, at the cell where the player will stand. False
/// when there is none left, or nothing is drawn.
bool ReadyNextImage(Point cell);
/// Gets them ready in the background, for a cell to which the player will soon be moved.
void ReadyImagesLater(Point cell);

// What was worked out for drawing, and holds no longer.
void ForgetWaterfalls();
void ForgetTileDraws();

} // namespace sod::SceneRequests
