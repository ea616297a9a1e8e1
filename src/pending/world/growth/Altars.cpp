/*
 * Calls Pending() without reading the coordinates; the qualified name needs a matching declaration
 * in the header.
 */
#include "world/growth/Altars.h"

namespace sod {

void WorldGen::SmashAltar(int, int) {
    Pending();
}

} // namespace sod
