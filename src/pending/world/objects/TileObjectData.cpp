/*
 * Calls Pending() and leaves the Point16& as the caller set it.
 */
#include "world/objects/TileObjectData.h"

namespace sod {

void TileObjectData::OriginToTopLeft(int, int, Point16&) {
    Pending();
}

} // namespace sod
