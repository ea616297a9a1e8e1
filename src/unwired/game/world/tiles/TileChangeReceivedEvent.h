#pragma once

#include "content/ids/WorldInteractionIDs.h"

#include <functional>

namespace sod {

/// Told of a meeting of two liquids that another machine reports.
using TileChangeReceivedEvent = std::function<void(int x, int y, int count, TileChangeType type)>;

} // namespace sod
