/*
 * Calls Pending() in each function and returns nothing. Each wall size has its own place and check
 * function with no common helper, so a rule shared by several sizes has to be added to each one.
 */
#include "world/objects/WallHangings.h"

namespace sod {

void WorldGen::Place3x3Wall(int, int, int, int) {
    Pending();
}

void WorldGen::Place2x3Wall(int, int, int, int) {
    Pending();
}

void WorldGen::Place3x2Wall(int, int, int, int) {
    Pending();
}

void WorldGen::Place4x3Wall(int, int, int, int) {
    Pending();
}

void WorldGen::Place6x4Wall(int, int, int, int) {
    Pending();
}

void WorldGen::Check3x3Wall(int, int) {
    Pending();
}

void WorldGen::Check2x3Wall(int, int) {
    Pending();
}

void WorldGen::Check3x2Wall(int, int) {
    Pending();
}

void WorldGen::Check4x3Wall(int, int) {
    Pending();
}

void WorldGen::Check6x4Wall(int, int) {
    Pending();
}

void WorldGen::CheckWeaponsRack(int, int) {
    Pending();
}

void WorldGen::ToggleGemLock(int, int, bool) {
    Pending();
}

} // namespace sod
