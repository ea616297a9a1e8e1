// The lake of shimmer.
#pragma once

namespace sod {

namespace WorldGen {

/// Removes other liquids from around the lake.
void ShimmerRemoveWater();

} // namespace WorldGen

} // namespace sod
