#pragma once

namespace sod::WorldGen {

/// Digs the entrance, the central cavity and its veins.
void CrimStart(int i, int j);
void CrimPlaceHearts();

} // namespace sod::WorldGen
