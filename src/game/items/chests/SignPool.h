#pragma once

#include "base/collections/OptionalSlots.h"
#include "game/items/chests/Sign.h"

namespace sod {

namespace Main {

/// The texts of the world's signs.
inline OptionalSlots<Sign, Sign::maxSigns> sign{};

} // namespace Main

} // namespace sod
