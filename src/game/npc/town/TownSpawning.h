#pragma once

namespace sod::WorldGen {

/// Tries the empty cell as a home for the town dweller who is next in line.
void TrySpawningTownNPC(int x, int y);

} // namespace sod::WorldGen
