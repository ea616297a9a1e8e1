/*
 * Calls Pending() in each function; the check functions do not call the placement helpers.
 */
#include "world/objects/Clinging.h"

namespace sod {

void WorldGen::CheckTorch(int, int) {
    Pending();
}

// The four bool& flags keep the caller's values, so they need setting before the call.
void WorldGen::CheckProjectilePressurePad_GetPossiblePlacementDirections(int, int, bool&, bool&, bool&, bool&) {
    Pending();
}

void WorldGen::CheckProjectilePressurePad(int, int) {
    Pending();
}

int WorldGen::CanPlaceProjectilePressurePad(int, int, int, int, int, int) {
    Pending();
    return {};
}

void WorldGen::CheckStinkbugBlocker(int, int) {
    Pending();
}

// A false result comes with the int& unchanged.
bool WorldGen::AttemptReorientingStinkbugBlocker(int, int, int, int&) {
    Pending();
    return {};
}

} // namespace sod
