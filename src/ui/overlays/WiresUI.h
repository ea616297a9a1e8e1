#pragma once

#include "ui/overlays/MultiToolMode.h"

namespace sod {

namespace WiresUI {

/// The radial menu of the wiring tools is showing.
bool Open();

} // namespace WiresUI

namespace WiresUI::Settings {

bool DrawToolModeUI();
MultiToolMode ToolMode();

bool DrawWires();
bool HideWires();
} // namespace WiresUI::Settings

} // namespace sod
