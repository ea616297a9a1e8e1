// Pictures of the world that are drawn for their own sake.
#pragma once

#include "base/core/DateTime.h"
#include "engine/graphics/Image.h"
#include "render/scene/CaptureBiome.h"

namespace sod {

struct CaptureSettings {
    /// "Capture 2024-03-05 09_07_02".
    static std::string NameFor(DateTime time);

    /// In tiles.
    Rectangle Area;
    /// Shrink a large picture.
    bool UseScaling = true;
    /// A file name without its ending.
    std::string OutputName = NameFor(DateTime::Now());
    bool CaptureEntities = true;
    CaptureBiome Biome = CaptureBiome::DefaultPurity;
    /// Wires and actuators.
    bool CaptureMech = false;
    /// Without it the sky stays transparent.
    bool CaptureBackground = false;
};

namespace Main {

/// Draws a piece of a capture, 16 pixels to a tile, and gives it with premultiplied alpha. `area` is in tiles and lies
/// within that of the settings. The view is put back as it was. Only before a frame has begun to draw.
engine::Image DrawCapture(Rectangle area, const CaptureSettings& settings);

} // namespace Main

} // namespace sod
