/*
 * Calls Pending() and ignores its four int arguments, returning nothing to the caller.
 */
#include "world/growth/Conversion.h"

#include "common/core/Pending.h"

namespace sod {

void WorldGen::Convert(int, int, int, int) {
    Pending();
}

} // namespace sod
