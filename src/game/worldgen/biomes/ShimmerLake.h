// The lake of shimmer.
#pragma once

namespace sod {

namespace WorldGen {

/// Removes other liquids from around the lake.
void ShimmerRemoveWater();
/// False, with nothing changed, when the spot is refused.
bool ShimmerMakeBiome(int x, int y);
void ShimmerCleanUp();

} // namespace WorldGen

} // namespace sod
