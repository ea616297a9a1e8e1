#include "world/editing/TilePredicates.h"

namespace sod::WorldGen {

bool SolidTile(int, int, bool) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
