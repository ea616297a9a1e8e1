#pragma once

namespace sod::WorldGen {

/// The item of a tile that always gives the same one, or 0.
int PlainTileDrop(int type);

} // namespace sod::WorldGen
