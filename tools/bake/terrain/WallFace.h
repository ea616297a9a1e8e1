// The face of a wild wall, whose shapes lie scattered over more cells than a frame can tell apart.
#pragma once

#include "bake/terrain/Look.h"

namespace sod::bake {

/// How many cells the face runs on for before it repeats. Each repeat further down is shifted across, so that the same
/// shape never stands above itself.
inline constexpr Spot kWallFaceCells{28, 10};
inline constexpr int kWallFaceShift = 11;

/// The wall's fillings, and here and there the shapes of its motif, with plain stretches between.
Canvas DrawWallFace(const Look& look, std::uint32_t seed);

} // namespace sod::bake
