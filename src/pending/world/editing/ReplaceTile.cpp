#include "world/editing/ReplaceTile.h"

namespace sod::WorldGen {

bool TryKillingReplaceableTile(int, int, int) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
