#pragma once

namespace sod::WorldGen {

inline constexpr int kNoDust = -1;

/// The dust of a tile whose look and luck play no part, or kNoDust.
int PlainTileDust(int type);

} // namespace sod::WorldGen
