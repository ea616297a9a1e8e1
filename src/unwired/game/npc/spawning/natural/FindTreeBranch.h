#pragma once

namespace sod::Spawning {

/// Picks a branch of a tree near a tile. Without one it returns false and gives that tile.
bool FindTreeBranch(int landX, int landY, int& treeBranchX, int& treeBranchY);
/// Desert walls reach far up from this tile.
bool Spawning_FlyingAntlionCheck(int x, int y);

} // namespace sod::Spawning
