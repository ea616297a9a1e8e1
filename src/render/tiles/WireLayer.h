#pragma once

namespace sod::Main {

/// Draws the wires, the actuators and the reach of player sensors into the begun main batch.
void DrawWires();

} // namespace sod::Main
