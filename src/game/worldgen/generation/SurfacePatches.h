// Outcrops just under the grass. Each looks for the ground below the cell, and is false when the spot does not suit.
#pragma once

namespace sod::WorldGen {

bool OrePatch(int x, int y);
bool StonePatch(int x, int y);
/// Turns the stone and clay around a cell into dirt.
void OreHelper(int x, int y);

} // namespace sod::WorldGen
