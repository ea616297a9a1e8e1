#pragma once

#include "common/collections/OptionalSlots.h"
#include "items/chests/Chest.h"

namespace sod {

namespace Main {

/// The chests and dressers of the world.
inline OptionalSlots<Chest, 8000> chest{};

} // namespace Main

} // namespace sod
