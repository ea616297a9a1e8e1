#pragma once

#include <cstdint>

namespace sod::WorldGen {

/// Pours liquid into the cell; true when it was placed or merged.
bool PlaceLiquid(int x, int y, std::uint8_t liquidType, std::uint8_t amount);
/// False outside the world and for a solid block.
bool EmptyLiquid(int x, int y);

} // namespace sod::WorldGen
