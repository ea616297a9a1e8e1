#pragma once

namespace sod::Main {

/// What a game that is hosted from the menus listens on.
inline int HostPort = 7777;

/// Opens the world of a file to others, and puts the local player into it. Returns at once; the status screen tells
/// how it goes, and a failure ends on the disconnected screen.
void RunDedServ(const std::string& worldPath, const std::string& password);
/// Opens the loaded world to others, while the local player is in it or about to enter. False if that fails.
bool OpenToOthers();

} // namespace sod::Main
