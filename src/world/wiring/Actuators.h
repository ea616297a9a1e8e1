#pragma once

namespace sod {

namespace Wiring {

/// Toggles a block between solid and passable; false when the cell has no actuator.
bool Actuate(int i, int j);

} // namespace Wiring

} // namespace sod
