#pragma once

namespace sod::WorldUtils {

/// Empties the space of a chest whose bottom-right cell is given.
void ClearChestLocation(int x, int y);

} // namespace sod::WorldUtils
