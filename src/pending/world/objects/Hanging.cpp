/*
 * Calls Pending() in each function and returns nothing, so a caller cannot tell from the call
 * whether a tile changed.
 */
#include "world/objects/Hanging.h"

namespace sod {

void WorldGen::Place1x2Top(int, int, int, int) {
    Pending();
}

void WorldGen::Check1x2Top(int, int, int) {
    Pending();
}

void WorldGen::PlaceBanner(int, int, int, int) {
    Pending();
}

void WorldGen::CheckBanner(int, int, int) {
    Pending();
}

void WorldGen::PlaceChand(int, int, int, int) {
    Pending();
}

void WorldGen::CheckChand(int, int, int) {
    Pending();
}

// Takes no position and does not go through FixChand for single cells.
void WorldGen::FixChands() {
    Pending();
}

void WorldGen::FixChand(int, int) {
    Pending();
}

} // namespace sod
