/*
 * Runs Pending() in each function, ignores the unnamed arguments, and answers false from the two
 * bool calls.
 */
#include "world/editing/PlaceLiquid.h"

namespace sod::WorldGen {

bool PlaceLiquid(int, int, std::uint8_t, std::uint8_t) {
    Pending();
    return {};
}

bool EmptyLiquid(int, int) {
    Pending();
    return {};
}

// `{}` value-initialises the TileChangeType; if that is an enum, the result is the value 0.
TileChangeType GetLiquidChangeType(int, int) {
    Pending();
    return {};
}

void PlayLiquidChangeSound(TileChangeType, int, int, int) {
    Pending();
}

void WaterCheck() {
    Pending();
}

} // namespace sod::WorldGen
