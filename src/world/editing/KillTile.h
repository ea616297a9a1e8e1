#pragma once

namespace sod::WorldGen {

/// Breaks the tile at (i, j). With `fail` the tile is only struck, and with `effectOnly` only its dust and sound show.
void KillTile(int i, int j, bool fail = false, bool effectOnly = false, bool noItem = false);

} // namespace sod::WorldGen
