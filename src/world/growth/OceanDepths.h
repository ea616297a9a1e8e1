// Where the oceans are.
#pragma once

namespace sod {

namespace WorldGen {

/// Whether a cell is near enough to the world's sides, and high enough, to belong to an ocean.
bool oceanDepths(int x, int y);

} // namespace WorldGen

} // namespace sod
