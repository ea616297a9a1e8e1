#pragma once

#include "game/world/editing/TileCuttingContext.h"

namespace sod::WorldGen {

/// Whether a cuttable tile may be cut here; potted and unripe plants may not.
bool CanCutTile(int x, int y, TileCuttingContext context);

} // namespace sod::WorldGen
