/*
 * Calls Pending() and then answers false for any cell.
 */
#include "world/wiring/Actuators.h"

namespace sod {

bool Wiring::Actuate(int, int) {
    Pending();
    return false;
}

} // namespace sod
