#pragma once

namespace sod::WorldGen {

/// Builds the dungeon around its first room.
void MakeDungeon(int x, int y);

} // namespace sod::WorldGen
