/*
 * Gives the runner its values for telling touch, controller and keyboard play apart.
 */
#pragma once

namespace sod {

enum class ForcedInputMode { None, Touch, Controller, KeyboardMouse };

} // namespace sod
