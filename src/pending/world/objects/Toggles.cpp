/*
 * Calls Pending() in each switch function; they return nothing and do not call one another.
 */
#include "world/objects/Toggles.h"

namespace sod {

void WorldGen::SwitchMB(int, int) {
    Pending();
}

void WorldGen::SwitchMonolith(int, int) {
    Pending();
}

void WorldGen::SwitchFountain(int, int) {
    Pending();
}

} // namespace sod
