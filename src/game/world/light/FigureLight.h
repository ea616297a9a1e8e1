#pragma once

#include "base/math/Color.h"
#include "base/math/Vector3.h"

namespace sod::Lighting {

/// The light on players, creatures and shots, which the eye finds in the dark before the ground. Faint light counts for
/// up to five times as much, by night as in caves. Where none falls at all they are dark like the rest.
/// Water hides more than half of them, so under it they are twice as bright.
Vector3 OnFigures(Vector3 light, int liquidAbove = 0);
Color GetFigureColor(int x, int y);

} // namespace sod::Lighting
