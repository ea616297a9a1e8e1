#pragma once

namespace sod::WorldGen {

/// Sets the cell's slope, 0 being a full block; true when it was set.
bool SlopeTile(int i, int j, int slope = 0, bool noEffects = false);

} // namespace sod::WorldGen
