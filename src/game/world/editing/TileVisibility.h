#pragma once

namespace sod::WorldGen {

/// The box in which the tile is drawn, in pixels; none for an empty or actuated cell.
std::optional<Rectangle> GetTileVisualHitbox(int x, int y);
/// Whether the cell is on, or close to, some player's screen.
bool PlayerLOS(int x, int y);

} // namespace sod::WorldGen
