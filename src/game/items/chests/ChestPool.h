#pragma once

#include "base/collections/OptionalSlots.h"
#include "game/entities/Chest.h"

namespace sod {

namespace Main {

/// The chests and dressers of the world.
inline OptionalSlots<Chest, 8000> chest{};

} // namespace Main

} // namespace sod
