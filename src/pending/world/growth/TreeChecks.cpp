/*
 * Calls Pending() in each function and answers false from the bool ones, with no tile read in
 * between.
 */
#include "world/growth/TreeChecks.h"

namespace sod::WorldGen {

void CheckTree(int, int) {
    Pending();
}

// CheckTree does not forward here, so a change to this function does not reach it.
void CheckTreeWithSettings(int, int, CheckTreeSettings) {
    Pending();
}

void CheckPalmTree(int, int) {
    Pending();
}

bool TryKillingTreesAboveIfTheyWouldBecomeInvalid(int, int, int) {
    Pending();
    return {};
}

bool TileIsExposedToAir(int, int) {
    Pending();
    return {};
}

bool BlockBelowMakesSandConvertIntoHardenedSand(int, int) {
    Pending();
    return {};
}

bool IsTreeType(int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
