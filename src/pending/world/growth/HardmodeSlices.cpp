/*
 * Calls Pending() once per call, with no loop or timing of its own.
 */
#include "world/growth/HardmodeSlices.h"

namespace sod {

void WorldGen::ExecuteThreadTime() {
    Pending();
}

} // namespace sod
