// Where the underground begins, for creatures that shun the sky.
#pragma once

namespace sod::WorldGen {

/// Whether a cell is deep down, or near the surface but behind a wall or under a broad roof of earth.
bool checkUnderground(int x, int y);

} // namespace sod::WorldGen
