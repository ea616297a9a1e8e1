#pragma once

#include "base/math/Color.h"
#include "base/math/Vector3.h"

namespace sod::Lighting {

/// The light on players and creatures, whom the eye finds in the night before the ground that they stand on. Where no
/// light falls at all they are dark like the rest.
Vector3 OnFigures(Vector3 light);
Color GetFigureColor(int x, int y);

} // namespace sod::Lighting
