#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// The dust of a tile that needs no colour or motion of its own, or kNoDust. May draw from `genRand`.
int OrdinaryDust(Tile tile);

} // namespace sod::WorldGen
