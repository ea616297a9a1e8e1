// Keeps the clients' liquids up to date.
#pragma once

namespace sod {

namespace NetLiquidModule {

/// Sends the liquid of some cells, each given as x << 16 | y, to one client. A message has room for 10,000.
void Send(std::span<const int> cells, int client);

} // namespace NetLiquidModule

} // namespace sod
