#pragma once

#include "game/entities/Item.h"

namespace sod {

namespace Main {

/// The items lying in the world. Slot 400 is a scratch item that spawns return when they use no real slot.
extern Array<Item, 401> item;

} // namespace Main

} // namespace sod
