#pragma once

#include "base/math/Vector2.h"

namespace sod::Utils {

/// The puff in which something appears or vanishes.
void PoofOfSmoke(Vector2 position);

} // namespace sod::Utils
