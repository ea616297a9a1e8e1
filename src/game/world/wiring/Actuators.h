#pragma once

namespace sod::Wiring {

/// Toggles a block between solid and passable; false when the cell has no actuator.
bool Actuate(int i, int j);
/// The same without asking for an actuator.
void ActuateForced(int i, int j);
void ReActive(int i, int j);
/// Does nothing to a tile that must stay solid, such as one under a chest.
void DeActive(int i, int j);

} // namespace sod::Wiring
