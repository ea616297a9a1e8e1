// Where the oceans are.
#pragma once

namespace sod::WorldGen {

/// The lowest row that can belong to an ocean.
double oceanLevel();
/// Whether a cell is near enough to the world's sides, and high enough, to belong to an ocean.
bool oceanDepths(int x, int y);

} // namespace sod::WorldGen
