/*
 * Calls Pending() in each function; PlacePot answers false, and CheckPot does not call
 * SpawnThingsFromPot.
 */
#include "world/objects/Pots.h"

namespace sod {

bool WorldGen::PlacePot(int, int, int, int) {
    Pending();
    return {};
}

void WorldGen::CheckPot(int, int, int) {
    Pending();
}

void WorldGen::SpawnThingsFromPot(int, int, int, int, int) {
    Pending();
}

} // namespace sod
