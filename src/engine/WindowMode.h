// How the game's window lies on the desktop. The window keeps this up to date, and fulfils the wishes before a frame.
#pragma once

namespace sod::engine::WindowMode {

/// Where there is no desktop, the game always has the whole screen.
inline bool hasDesktop = false;
inline bool isFullScreen = true;
/// False while the window is minimised or on another workspace.
inline bool isInSight = true;
/// Whether nothing would happen without the player, so that a window out of sight needs no frames. The game's to say.
inline bool canRest = false;
/// The size that the window has outside full screen, in the desktop's units.
inline Point windowedSize{1280, 720};

inline std::optional<bool> wantedFullScreen;
inline std::optional<Point> wantedSize;

} // namespace sod::engine::WindowMode
