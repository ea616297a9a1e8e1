#pragma once

namespace sod::NetPingModule {

/// Shows all who play on other machines a place on the map, in tiles.
void SendToOthers(Vector2 position);

} // namespace sod::NetPingModule
