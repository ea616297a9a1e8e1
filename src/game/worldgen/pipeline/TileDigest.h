#pragma once

namespace sod::WorldGen {

/// A fingerprint of every cell's tile, wall and liquid, for checking that a seed still gives the same world.
uint64_t TileDigest();

} // namespace sod::WorldGen
