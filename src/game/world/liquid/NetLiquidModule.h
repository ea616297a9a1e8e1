// Keeps the clients' liquids up to date.
#pragma once

namespace sod {

namespace NetLiquidModule {

/// Sends the liquid of some cells, each given as x << 16 | y, to the clients that hold them.
void CreateAndBroadcastByChunk(const std::set<int>& changes);

} // namespace NetLiquidModule

} // namespace sod
