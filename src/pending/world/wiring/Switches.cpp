/*
 * Calls Pending() whatever the coordinates, and returns nothing.
 */
#include "world/wiring/Switches.h"

namespace sod {

void Wiring::HitSwitch(int, int) {
    Pending();
}

} // namespace sod
