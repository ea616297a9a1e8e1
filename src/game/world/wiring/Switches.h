#pragma once

#include "base/math/Point.h"

namespace sod::Wiring {

/// Operates the switch, lever, plate or timer at (i, j).
void HitSwitch(int i, int j);

} // namespace sod::Wiring
