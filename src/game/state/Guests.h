// What a host knows of whoever plays there, for those who decide whose something is.
#pragma once

#include "base/math/Vector2.h"

namespace sod::Netplay {

/// Whether a player may have their hands in what is there, so that the host takes their word on it.
bool IsBeside(int player, Vector2 place);

} // namespace sod::Netplay
