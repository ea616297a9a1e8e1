#pragma once

#include "game/items/Item.h"

namespace sod {

/// One untouched specimen of everything, built at start-up.
namespace ContentSamples {

inline Array<Item, ItemID::Count> ItemsByType;

} // namespace ContentSamples

} // namespace sod
