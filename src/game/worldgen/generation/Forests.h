#pragma once

namespace sod::WorldGen {

/// Plants the trees of the surface, and those of the inverted world's caverns.
void AddTrees(bool undergroundOnly = false);
/// Grows a sakura or a willow, as chance has it.
void GrowVanityTree(int x, int y);

} // namespace sod::WorldGen
