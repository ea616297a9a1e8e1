// What the simulation asks of the effects that lie over the whole scene. Each is known by name.
#pragma once

#include "base/math/Vector2.h"

namespace sod::SceneRequests {

/// Both take a moment to fade. A machine without a screen ignores them.
void ShowSky(std::string_view name, bool show, Vector2 position = {});
void ShowOverlay(std::string_view name, bool show, Vector2 position = {});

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
void EndFilter(std::string_view name);
/// Whether the current user's view has it.
bool IsFilterShown(std::string_view name);

} // namespace sod::SceneRequests
