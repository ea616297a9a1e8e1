/*
 * Answers false from the four foliage-data functions, which share one signature: three int inputs
 * and five int& outputs. They do not write the outputs, so a false result leaves the caller's five
 * values unchanged.
 */
#include "world/growth/TreeFoliage.h"

namespace sod::WorldGen {

bool GetCommonTreeFoliageData(int, int, int, int&, int&, int&, int&, int&) {
    Pending();
    return {};
}

bool GetGemTreeFoliageData(int, int, int, int&, int&, int&, int&, int&) {
    Pending();
    return {};
}

bool GetVanityTreeFoliageData(int, int, int, int&, int&, int&, int&, int&) {
    Pending();
    return {};
}

bool GetAshTreeFoliageData(int, int, int, int&, int&, int&, int&, int&) {
    Pending();
    return {};
}

int GetHollowTreeFoliageStyle() {
    Pending();
    return {};
}

int GetTreeFrame(Tile) {
    Pending();
    return {};
}

// `{}` gives the same value-initialised TreeTypes whatever int is passed.
TreeTypes GetTreeType(int) {
    Pending();
    return {};
}

// Callers should set both int& arguments beforehand, as they come back unchanged.
void GetTreeBottom(int, int, int&, int&) {
    Pending();
}

bool IsThisAMushroomTree(int, int) {
    Pending();
    return {};
}

bool IsTileALeafyTreeTop(int, int) {
    Pending();
    return {};
}

void TreeGrowFXCheck(int, int) {
    Pending();
}

void GetTreeLeaf(int, Tile, Tile, int&, int&, int&) {
    Pending();
}

void TreeGrowFX(int, int, int, int, bool) {
    Pending();
}

void TreeGrowFX_AshShake(int, int, int, bool) {
    Pending();
}

} // namespace sod::WorldGen
