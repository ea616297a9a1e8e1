/*
 * Answers false from each bool query and action after calling Pending(), so results do not depend
 * on tile type or position. The functions do not call one another.
 */
#include "world/editing/ReplaceTile.h"

namespace sod::WorldGen {

bool ReplaceTile_IsValidSolid(int) {
    Pending();
    return {};
}

bool ReplaceTile_IsValidPlatform(int) {
    Pending();
    return {};
}

bool ReplaceTile_IsValidTorch(int) {
    Pending();
    return {};
}

bool ReplaceTile_IsValidCampfire(int) {
    Pending();
    return {};
}

bool ReplaceTile_IsValidChest(int) {
    Pending();
    return {};
}

bool ReplaceTile_IsValidDresser(int) {
    Pending();
    return {};
}

bool WouldTileReplacementWork(int, int, int) {
    Pending();
    return {};
}

bool IsTileReplacable(int, int) {
    Pending();
    return {};
}

bool WouldTileReplacementBeBlockedByLiquid(int, int, int) {
    Pending();
    return {};
}

bool ReplaceTile(int, int, int, int) {
    Pending();
    return {};
}

// Both int& arguments keep the caller's values, as neither has a name here to assign through.
void MoveReplaceTileAnchor(int&, int&, int, Tile) {
    Pending();
}

bool TryKillingReplaceableTile(int, int, int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
