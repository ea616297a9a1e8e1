/*
 * Calls Pending() in each function; UpdateStalagtiteStyle then answers false without calling
 * either style getter.
 */
#include "world/objects/Stalactites.h"

namespace sod {

void WorldGen::PlaceTight(int, int, bool) {
    Pending();
}

void WorldGen::PlaceUncheckedStalactite(int, int, bool, int, bool) {
    Pending();
}

void WorldGen::CheckTight(int, int) {
    Pending();
}

bool WorldGen::UpdateStalagtiteStyle(int, int) {
    Pending();
    return {};
}

// The int& and bool& come back as they were passed in.
void WorldGen::GetStalagtiteStyle(int, int, int&, bool&) {
    Pending();
}

void WorldGen::GetDesiredStalagtiteStyle(int, int, bool&, int&, int&, int&) {
    Pending();
}

} // namespace sod
