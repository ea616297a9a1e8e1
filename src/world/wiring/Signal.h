#pragma once

namespace sod::Wiring {

/// A signal is on its way along the wires.
inline bool running = false;

/// Keeps the signal under way from acting on the cell.
void SkipWire(int x, int y);

} // namespace sod::Wiring
