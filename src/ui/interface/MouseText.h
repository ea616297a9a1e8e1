#pragma once

namespace sod {

namespace Main {

void MouseText(const std::string& cursorText, int rare = 0);

void DrawPendingMouseText(bool worldMouse = false);
} // namespace Main

} // namespace sod
