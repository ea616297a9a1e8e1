#pragma once

namespace sod {

namespace Main {

void MouseText(const std::string& cursorText, int rare = 0);

} // namespace Main

} // namespace sod
