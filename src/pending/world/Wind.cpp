#include "world/Wind.h"

namespace sod {

bool WorldGen::InAPlaceWithWind(Vector2, int, int) {
    Pending();
    return false;
}

bool WorldGen::InAPlaceWithWind(int, int, int, int) {
    Pending();
    return false;
}

} // namespace sod
