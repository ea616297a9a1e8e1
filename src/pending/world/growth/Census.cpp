/*
 * Calls Pending() alike for true and false, as the bool is unnamed.
 */
#include "world/growth/Census.h"

namespace sod {

void WorldGen::AddUpAlignmentCounts(bool) {
    Pending();
}

} // namespace sod
