/*
 * Runs Pending() in each place, check and grow function, none of which calls another. The bool
 * functions then answer false, except GrowMoreVines, and the Point and int results have fixed
 * values of their own, so the return lines cannot all be swapped for one common default.
 */
#include "world/growth/Plants.h"

namespace sod::WorldGen {

bool PlaceAlch(int, int, int) {
    Pending();
    return {};
}

void CheckAlch(int, int) {
    Pending();
}

bool IsHarvestableHerbWithSeed(int, int) {
    Pending();
    return {};
}

bool HasValidGroundForGlowTulipBelowSpot(int, int) {
    Pending();
    return {};
}

bool HasValidGroundForZavuzezsFlowerBelowSpot(int, int) {
    Pending();
    return {};
}

void CactusFrame(int, int) {
    Pending();
}

bool PlaceLilyPad(int, int) {
    Pending();
    return {};
}

void CheckLilyPad(int, int) {
    Pending();
}

// Returns (-1, -1), a pair that cannot be mistaken for cell (0, 0); a caller must check for it
// before using the values as indices.
Point PlaceCatTail(int, int) {
    Pending();
    return {-1, -1};
}

void GrowCatTail(int, int) {
    Pending();
}

void CheckCatTail(int, int) {
    Pending();
}

void CheckOasisPlant(int, int, int) {
    Pending();
}

void PlaceJunglePlant(int, int, int, int, int) {
    Pending();
}

void CheckJunglePlant(int, int, int) {
    Pending();
}

void PlacePumpkin(int, int) {
    Pending();
}

void PlaceSunflower(int, int, int) {
    Pending();
}

void CheckSunflower(int, int, int) {
    Pending();
}

void PlaceDye(int, int, int) {
    Pending();
}

void CheckDye(int, int) {
    Pending();
}

bool PlantSeaOat(int, int) {
    Pending();
    return {};
}

bool PlaceBamboo(int, int) {
    Pending();
    return {};
}

void CheckBamboo(int, int) {
    Pending();
}

bool PlaceUnderwaterPlant(int, int, int) {
    Pending();
    return {};
}

void CheckUnderwaterPlant(int, int, int) {
    Pending();
}

void PlantAlch() {
    Pending();
}

void MatureTheHerbPlants() {
    Pending();
}

void GrowGlowTulips() {
    Pending();
}

void plantDye(int, int, bool) {
    Pending();
}

void GrowPumpkin(int, int, int) {
    Pending();
}

// Answers true where the other bool functions here answer false; changing the return to `{}` would
// flip the result.
bool GrowMoreVines(int, int) {
    Pending();
    return true;
}

// The initializer_list lets a caller write the types inline, as in `{1, 2}`. Its contents are not
// read, so a list of any length gives 0.
int CountNearBlocksTypes(int, int, int, int, std::initializer_list<int>) {
    Pending();
    return 0;
}

void PlantCactus(int, int) {
    Pending();
}

bool GrowSeaOat(int, int) {
    Pending();
    return false;
}

void PlaceOasisPlant(int, int, int) {
    Pending();
}

void GrowCheckSeaweed(int, int) {
    Pending();
}

} // namespace sod::WorldGen
