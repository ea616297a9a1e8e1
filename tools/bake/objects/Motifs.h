#pragma once

#include "bake/objects/Drawing.h"

namespace sod::bake::objects {

/// Whether the pixel is visible and has a clear one beside, above or below it.
bool IsRim(const Canvas& shape, int x, int y);
/// The visible pixels as a solid of `ramp`, outlined within its own bounds.
Canvas Solid(const Canvas& shape, const Ramp& ramp);

Canvas Flame(int width, int height, const Ramp& fire, int frame);
Canvas Wheel(int size, const Ramp& ramp, int frame);
Canvas Bubbles(int width, int height, const Ramp& ramp, int frame);
/// A shelf's worth of books, standing on the bottom row.
Canvas Books(const ArtBook& art, int width, int height, std::uint32_t seed);
/// The marks of a material, to be laid over a flat face.
Canvas Grain(std::string_view grain, int width, int height, const Look& look);

/// A flat shape with shading and an outline round it.
Canvas Figure(const Canvas& shape, const Ramp& ramp);

} // namespace sod::bake::objects
