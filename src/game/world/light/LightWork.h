// What both light engines share.
#pragma once

#include "base/math/Rectangle.h"
#include "base/math/Vector3.h"

namespace sod {

class LightMap;

/// The tiles that are lit beyond each side of the area asked for.
inline constexpr int AREA_PADDING = 20;

/// Lights do not add up: each channel keeps the brighter one.
[[gnu::always_inline]] inline void Raise(Vector3& color, Vector3 light) {
    color = {std::max(color.X, light.X), std::max(color.Y, light.Y), std::max(color.Z, light.Z)};
}

/// Runs four disjoint parts of a job at once: part 0 here, the others on the render workers that are free.
void ShareAmongWorkers(const std::function<void(int part)>& job);
/// Runs a job over a range of rows or columns, in four parts when the game uses its workers for light.
void ShareLines(int start, int end, const std::function<void(int start, int end)>& job);

/// Has the current user's scene metrics look at an area and around their player.
void ScanSceneMetrics(Rectangle area);
/// Writes what a finished light map reveals into the current user's world map. `scanRegion` is where the scene metrics
/// last looked.
void ExportToMiniMap(const LightMap& light, Rectangle litArea, Rectangle scanRegion, bool threaded);

} // namespace sod
