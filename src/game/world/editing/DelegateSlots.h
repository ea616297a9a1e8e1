#pragma once

#include "base/math/Color.h"
#include "game/world/editing/TileCuttingContext.h"

#include <span>

namespace sod::DelegateMethods {

// The parameters of the stock callbacks. A caller fills the ones its callback reads before it starts the walk or the
// draw; each thread has its own.

/// The colour of a light, or the hue, saturation and lightness of a colour picker.
inline thread_local Vector3 v3_1;
/// The centre of a spread, in tiles.
inline thread_local Vector2 v2_1;
/// The radius of a spread in tiles, or the brightness of a lightning beam.
inline thread_local float f_1 = 0;
/// The colour of a beam.
inline thread_local Color c_1;
/// Counts the segments of turret beams, which animates them.
inline thread_local int i_1 = 0;
/// Set by `CheckStopForSolids`; the caller clears it.
inline thread_local bool CheckResultOut = false;
/// Who is cutting.
inline thread_local TileCuttingContext tilecut_0 = TileCuttingContext::Unknown;
/// By tile type, what `CutTiles` leaves alone. Borrowed for the length of the walk.
inline thread_local std::span<const bool> tileCutIgnore;

} // namespace sod::DelegateMethods
