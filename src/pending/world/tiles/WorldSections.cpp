/*
 * Calls Pending() in the constructor and uses neither int argument.
 */
#include "world/tiles/WorldSections.h"

namespace sod {

WorldSections::WorldSections(int, int) {
    Pending();
}

} // namespace sod
