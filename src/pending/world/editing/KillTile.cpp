#include "world/editing/KillTile.h"

namespace sod {

void WorldGen::KillTile(int, int, bool, bool, bool) {
    Pending();
}

} // namespace sod
