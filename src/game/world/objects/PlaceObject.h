#pragma once

namespace sod::WorldGen {

/// Places an object through its placement data and frames it. `random` is the variant to use, or -1 for none.
bool PlaceObject(int x, int y, int type, bool mute = false, int style = 0, int alternate = 0, int random = -1,
                 int direction = -1);
void PlaceGnome(int x, int y, int style);

/// Checks a fishing crate, a geyser, a bee hive or an antlion larva against its placement data.
void CheckSuper(int x, int y, int type);

} // namespace sod::WorldGen
