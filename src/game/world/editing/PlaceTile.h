#pragma once

namespace sod::WorldGen {

/// Places a tile or an object of the type; true when it was placed.
bool PlaceTile(int i, int j, int type, bool mute = false, bool forced = false, int plr = -1, int style = 0);

} // namespace sod::WorldGen
