/*
 * Calls Pending() in both functions; PlaceSign then answers false.
 */
#include "world/objects/Signs.h"

namespace sod {

bool WorldGen::PlaceSign(int, int, int, int) {
    Pending();
    return {};
}

void WorldGen::CheckSign(int, int, int) {
    Pending();
}

} // namespace sod
