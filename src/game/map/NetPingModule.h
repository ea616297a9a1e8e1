#pragma once

namespace sod::NetPingModule {

/// Shows the server a place on the map, in world pixels.
void SendToServer(Vector2 position);

} // namespace sod::NetPingModule
