// Gaps that slopes and half blocks leave in the middle of solid ground.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

struct TileDrawInfo;

/// Whether the cell's block, which is cut, leaves a gap from which no way leads into the open.
bool HasShutGap(int x, int y);
/// Such ground is drawn as if it were whole, or the sky would show through it. What someone has built keeps its gaps.
inline bool IsShutIn(Tile tile, int x, int y) {
    return tile.blockType() != Tile::Type_Solid && HasShutGap(x, y);
}
/// Rounds off a hole of a single cell above the tile, unevenly.
void DrawRimOfHole(const TileDrawInfo& draw);

} // namespace sod
