#pragma once

// What the wiring tool in the local player's hand shows and allows.

#include "game/world/wiring/MultiToolMode.h"

namespace sod::WiresUI {

/// The tools' options are a popup, so their radial menu never opens.
constexpr bool Open() {
    return false;
}

namespace Settings {
MultiToolMode& ToolMode();
bool DrawWires();
/// Wires are drawn faintly.
bool HideWires();
bool DrawToolModeUI();
/// Stays with the last of the two multi-wire tools that was held.
bool DrawToolAllowActuators();
} // namespace Settings

} // namespace sod::WiresUI
