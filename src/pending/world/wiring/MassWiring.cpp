/*
 * Calls Pending() and touches neither the Point arguments nor the Player&.
 */
#include "world/wiring/MassWiring.h"

namespace sod {

void Wiring::MassWireOperation(Point, Point, Player&) {
    Pending();
}

} // namespace sod
