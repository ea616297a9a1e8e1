// The life of the world's tiles.
#pragma once

namespace sod::WorldGen {

/// One tick: mechanisms, tile entities, the census and liquids; then, once a frame, hundreds of random cells grow.
void UpdateWorld();
/// How many times faster than usual things grow; 0 while time is frozen.
int GetWorldUpdateRate();

// What happens to one cell that the update has picked.
void UpdateWorld_OvergroundTile(int i, int j, bool checkNPCSpawns, int wallDist);
void UpdateWorld_UndergroundTile(int i, int j, bool checkNPCSpawns, int wallDist);

} // namespace sod::WorldGen
