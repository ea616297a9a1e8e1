#pragma once

namespace sod::WorldGen {

/// Builds an abandoned cabin that follows the ground around an open cell without a wall.
void MineHouse(int i, int j);

} // namespace sod::WorldGen
