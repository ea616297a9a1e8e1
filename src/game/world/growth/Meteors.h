#pragma once

namespace sod::WorldGen {

/// Looks for a site away from the spawn and from all players, unless the surface has meteorite enough.
void dropMeteor();
/// Cuts a crater lined with meteorite. False, with nothing changed, when something there must be spared.
bool meteor(int i, int j, bool ignorePlayers = false);

} // namespace sod::WorldGen
