/*
 * Calls Pending() and ignores both coordinates, returning nothing.
 */
#include "world/wiring/LogicGates.h"

namespace sod::Wiring {

void PokeLogicGate(int, int) {
    Pending();
}

} // namespace sod::Wiring
