#pragma once

#include "game/state/Multiplayer.h"

namespace sod::Main {

/// What a game that is hosted from the menus listens on, and where others are expected to.
inline int HostPort = defaultPort;

/// Opens the world of a file to others, and puts the local player into it. Returns at once; the status screen tells
/// how it goes, and a failure ends on the disconnected screen.
void RunDedServ(const std::string& worldPath, const std::string& password);
/// Opens the loaded world to others, while the local player is in it or about to enter. False if that fails.
bool OpenToOthers();

} // namespace sod::Main
