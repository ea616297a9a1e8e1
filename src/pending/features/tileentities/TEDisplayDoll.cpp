#include "features/tileentities/TEDisplayDoll.h"

namespace sod {

int TEDisplayDoll::Hook_AfterPlacement(int, int, int, int, int, int) {
    Pending();
    return 0;
}

} // namespace sod
