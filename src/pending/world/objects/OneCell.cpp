/*
 * Calls Pending() in each function; the place and check pairs share no state and do not call one
 * another.
 */
#include "world/objects/OneCell.h"

namespace sod {

void WorldGen::Place1x1(int, int, int, int) {
    Pending();
}

void WorldGen::Check1x1(int, int, int) {
    Pending();
}

void WorldGen::PlaceOnTable1x1(int, int, int, int) {
    Pending();
}

void WorldGen::CheckOnTable1x1(int, int, int) {
    Pending();
}

void WorldGen::PlaceLogicTiles(int, int, int, int) {
    Pending();
}

void WorldGen::CheckLogicTiles(int, int, int) {
    Pending();
}

void WorldGen::CheckGolf1x1(int, int, int) {
    Pending();
}

void WorldGen::CheckRockGolemHead(int, int) {
    Pending();
}

void WorldGen::CheckFoodPlatter(int, int, int) {
    Pending();
}

void WorldGen::CheckPile(int, int) {
    Pending();
}

// No random number is drawn in this body: `{}` gives 0 on each call that returns.
int WorldGen::RollRandomSeaShellStyle() {
    Pending();
    return {};
}

} // namespace sod
