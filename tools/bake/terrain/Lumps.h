#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake {

/// Strews a vein's lumps over a field of cells that joins up with itself. Each cell's picture holds the lumps whose
/// middle lies in it, whole, and so reaches half a cell beyond its edges. `shapes` come in series, largest first.
Canvas DrawLumps(const std::vector<Canvas>& shapes, std::uint32_t seed);
/// How wide a shape may be, in art pixels.
inline constexpr int kLumpSize = 9;

} // namespace sod::bake
