#pragma once

namespace sod::WorldGen {

/// (i, j) is the cell above the ground. False when the spot is refused.
bool GrowLivingTree(int i, int j, bool patch = false);

} // namespace sod::WorldGen
