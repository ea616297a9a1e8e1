#pragma once

namespace sod::WorldGen {

/// Notes that the cell may look different on the map; false when the cache is full.
bool CacheUpdateMapTile(int i, int j);
/// Passes the noted cells on to the map and empties the cache.
void PerformCachedMapTileUpdates();
/// Brings a cell that has been seen up to date on the map; true when it was queued for drawing.
bool UpdateMapTile(int i, int j, bool addToList = true);

} // namespace sod::WorldGen
