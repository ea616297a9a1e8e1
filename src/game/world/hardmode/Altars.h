#pragma once

namespace sod::WorldGen {

/// Blesses a hard-mode world with ore for the altar that was broken at (i, j).
void SmashAltar(int i, int j);

} // namespace sod::WorldGen
