#pragma once

#include <unordered_set>

#include "game/world/tiles/Tile.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

bool IsItATrap(Tile tile);
bool IsItATrigger(Tile tile);
/// Dismantles the circuit of red wire through a cell unless it joins a trigger to a trap.
void ClearBrokenTraps(Point startTileCoords, std::unordered_set<Point>& pointsWeAlreadyWentOver);
void ClearAllBrokenTraps(GenerationProgress* progress = nullptr);

} // namespace sod::WorldGen
