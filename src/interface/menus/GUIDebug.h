#pragma once

namespace sod {

namespace GUIDebug {

bool IsEnabled();

} // namespace GUIDebug

} // namespace sod
