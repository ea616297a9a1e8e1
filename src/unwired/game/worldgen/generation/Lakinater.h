#pragma once

namespace sod::WorldGen {

/// A plainer, round lake.
void Lakinater(int i, int j, double strengthMultiplier = 1);

} // namespace sod::WorldGen
