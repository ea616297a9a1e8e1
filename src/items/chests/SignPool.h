#pragma once

#include "common/collections/OptionalSlots.h"
#include "items/chests/Sign.h"

namespace sod {

namespace Main {

/// The texts of the world's signs.
inline OptionalSlots<Sign, Sign::maxSigns> sign{};

} // namespace Main

} // namespace sod
