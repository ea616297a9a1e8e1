#pragma once

namespace sod::WorldGen {

/// Sets off the land mine at (i, j).
void ExplodeMine(int i, int j, bool fromWiring);

} // namespace sod::WorldGen
