/*
 * Calls Pending() both for placing and for checking, and returns nothing.
 */
#include "world/objects/ThreeByTwo.h"

namespace sod {

void WorldGen::Place3x2(int, int, int, int) {
    Pending();
}

void WorldGen::Check3x2(int, int, int) {
    Pending();
}

} // namespace sod
