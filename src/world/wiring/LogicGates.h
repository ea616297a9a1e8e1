#pragma once

namespace sod::Wiring {

/// Has the gate under a lamp work out its state again.
void PokeLogicGate(int lampX, int lampY);

} // namespace sod::Wiring
