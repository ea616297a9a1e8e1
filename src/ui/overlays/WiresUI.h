#pragma once

namespace sod {

namespace WiresUI::Settings {

bool DrawToolModeUI();

} // namespace WiresUI::Settings

} // namespace sod
