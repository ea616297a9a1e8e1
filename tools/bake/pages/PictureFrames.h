#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

/// The visible part in the middle of a square, with an outline.
Canvas Framed(const Canvas& picture, int size, Rgba outline = Hex(0x24140f));
/// A catalogue's sprite, in the ramp that its line may name.
Canvas PictureOf(const ArtBook& art, const Entry& entry);

} // namespace sod::bake
