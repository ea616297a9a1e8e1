/*
 * Calls Pending() and answers false from the bool functions, so a caller sees the same result for
 * each tree kind and cell. The grow functions neither call each other nor consult the wall and
 * ground tests defined below them.
 */
#include "world/growth/Trees.h"

namespace sod::WorldGen {

bool GrowTree(int, int) {
    Pending();
    return {};
}

// The settings bind by const reference without a copy, so a temporary passed here lives only until
// the calling expression ends.
bool GrowTreeWithSettings(int, int, const GrowTreeSettings&) {
    Pending();
    return {};
}

bool TryGrowingTreeByType(int, int, int) {
    Pending();
    return {};
}

bool AttemptToGrowTreeFromSapling(int, int, bool) {
    Pending();
    return {};
}

bool GrowPalmTree(int, int) {
    Pending();
    return {};
}

bool GrowEpicTree(int, int) {
    Pending();
    return {};
}

void GrowUndergroundTree(int, int) {
    Pending();
}

bool GrowShroom(int, int) {
    Pending();
    return {};
}

bool EmptyTileCheck(int, int, int, int, int) {
    Pending();
    return {};
}

bool IsTileTypeFitForTree(int) {
    Pending();
    return {};
}

// The wall and ground tests share the form bool(int), so pointers to them are interchangeable in
// type.
bool DefaultTreeWallTest(int) {
    Pending();
    return {};
}

bool GemTreeWallTest(int) {
    Pending();
    return {};
}

bool GemTreeGroundTest(int) {
    Pending();
    return {};
}

bool VanityTreeGroundTest(int) {
    Pending();
    return {};
}

bool AshTreeGroundTest(int) {
    Pending();
    return {};
}

bool IsPalmOasisTree(int) {
    Pending();
    return {};
}

} // namespace sod::WorldGen
