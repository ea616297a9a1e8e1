#pragma once

namespace sod::WorldGen {

/// Fires a standing rocket, which uses it up.
void LaunchRocket(int x, int y, bool fromWiring);
/// Fires one shot of a fireworks box.
void LaunchRocketSmall(int x, int y, bool fromWiring);

} // namespace sod::WorldGen
