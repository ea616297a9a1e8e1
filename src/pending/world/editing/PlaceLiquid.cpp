#include "world/editing/PlaceLiquid.h"

namespace sod::WorldGen {

bool PlaceLiquid(int, int, std::uint8_t, std::uint8_t) {
    Pending();
    return false;
}

bool EmptyLiquid(int, int) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
