#pragma once

#include "base/math/Point.h"

namespace sod::Wiring {

/// Operates the switch, lever, plate or timer at (i, j). False if there is none.
bool HitSwitch(int i, int j);

} // namespace sod::Wiring
