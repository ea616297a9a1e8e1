#pragma once

namespace sod {

namespace WiresUI::Settings {

bool DrawToolModeUI();

bool DrawWires();
} // namespace WiresUI::Settings

} // namespace sod
