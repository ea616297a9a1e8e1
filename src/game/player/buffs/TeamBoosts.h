#pragma once

#include "base/math/Vector2.h"

namespace sod {

/// Raises one of the three boosts of everybody in the giver's team who is near `origin`.
void LevelUpAround(int source, int buff, Vector2 origin);

} // namespace sod
