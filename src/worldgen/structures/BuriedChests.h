#pragma once

namespace sod::WorldGen {

/// Stands a filled chest on the first floor below the cell. The defaults leave its prize and style to the place.
bool AddBuriedChest(int i, int j, int contain = 0, bool notNearOtherChests = false, int style = -1,
                    bool trySlope = false, int chestTileType = 0);

} // namespace sod::WorldGen
