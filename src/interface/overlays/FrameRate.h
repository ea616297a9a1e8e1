#pragma once

namespace sod {

namespace Main {

void DrawFPS();

} // namespace Main

} // namespace sod
