// Gaps that slopes and half blocks leave in the middle of solid ground.
#pragma once

namespace sod {

struct TileDrawInfo;

/// Whether the cell's block is cut, but no way leads from the gap into the open. Such ground is drawn as if it were
/// whole, or the sky would show through it. What someone has built keeps its gaps.
bool IsShutIn(int x, int y);
/// Rounds off a hole of a single cell above the tile, unevenly.
void DrawRimOfHole(const TileDrawInfo& draw);

} // namespace sod
