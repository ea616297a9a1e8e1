/*
 * Wind checks that answer false for any place and height.
 */
#include "world/Wind.h"

namespace sod::WorldGen {

bool InAPlaceWithWind(Vector2, int, int) {
    Pending();
    return {};
}

// Four ints select this overload; a Vector2 followed by two ints selects the other.
bool InAPlaceWithWind(int, int, int, int) {
    Pending();
    return {};
}

bool DoesWindBlowAtThisHeight(int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
