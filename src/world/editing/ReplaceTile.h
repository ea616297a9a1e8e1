#pragma once

namespace sod::WorldGen {

/// Breaks a plant or the like to make room for the type; true when one was broken.
bool TryKillingReplaceableTile(int x, int y, int tileType);

} // namespace sod::WorldGen
