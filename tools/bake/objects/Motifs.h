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

/// The 6x6 figure that stands for a name, and its natural colour.
Canvas EmblemShape(const ArtBook& art, std::string_view name);
Ramp EmblemRamp(const ArtBook& art, std::string_view name);
/// An emblem with shading and an outline round it: 8x8, or 14x14 when `large`.
Canvas Figure(const Canvas& emblem, const Ramp& ramp, bool large);
/// The canvas of a painting: a landscape or a portrait of the name's emblem.
Canvas Scene(const ArtBook& art, int width, int height, std::string_view name);

} // namespace sod::bake::objects
