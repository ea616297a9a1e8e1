/*
 * Calls Pending() in each function; PlaceObject then answers false and does not hand over to
 * PlaceGnome.
 */
#include "world/objects/PlaceObject.h"

namespace sod {

bool WorldGen::PlaceObject(int, int, int, bool, int, int, int, int) {
    Pending();
    return {};
}

void WorldGen::PlaceGnome(int, int, int) {
    Pending();
}

void WorldGen::CheckSuper(int, int, int) {
    Pending();
}

} // namespace sod
