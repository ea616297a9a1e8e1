#pragma once

#include "base/math/Vector2.h"

namespace sod {

/// The velocity at which a creature of the pillars lets go of its young: downwards, but never straight down.
Vector2 ThrowYoung(Vector2 speed);

} // namespace sod
