#pragma once

namespace sod::WorldGen {

/// (i, j) is the cell above the ground. A `patch` tree is a lesser neighbour. False when the spot is refused.
bool GrowLivingTree(int i, int j, bool patch = false);
/// A dead tree whose trunk leads down to the dungeon's buried entrance.
void GrowDungeonTree(int i, int j);

} // namespace sod::WorldGen
