// What the sky of the menu, whose sun and moon can be dragged, asks of the interface.
#pragma once

namespace sod::SkyGrab {

/// Whether a controller does the dragging, and not a pointer.
bool IsByController();
/// The deflection of the stick that drags, while the trigger that grabs is held.
std::optional<Vector2> ControllerPull();

} // namespace sod::SkyGrab
