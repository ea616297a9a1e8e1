#pragma once

namespace sod::GUIDebug {

/// While the debug page is open, the gamepad stays with the interface.
inline bool IsEnabled = false;

} // namespace sod::GUIDebug
