#include "world/editing/SlopeTile.h"

namespace sod::WorldGen {

bool SlopeTile(int, int, int, bool) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
