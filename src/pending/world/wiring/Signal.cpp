/*
 * Calls Pending() and records nothing about the given cell.
 */
#include "world/wiring/Signal.h"

namespace sod {

void Wiring::SkipWire(int, int) {
    Pending();
}

} // namespace sod
