/*
 * Calls Pending() and answers false from the place, open, close and shift functions, so a caller
 * testing the result sees no success. The void functions report nothing back, and none of these
 * functions calls another.
 */
#include "world/objects/Doors.h"

namespace sod {

bool WorldGen::PlaceDoor(int, int, int, int) {
    Pending();
    return {};
}

bool WorldGen::OpenDoor(int, int, int) {
    Pending();
    return {};
}

bool WorldGen::CloseDoor(int, int, bool) {
    Pending();
    return {};
}

void WorldGen::UnlockDoor(int, int) {
    Pending();
}

void WorldGen::CheckDoorClosed(int, int, Tile, int) {
    Pending();
}

void WorldGen::CheckDoorOpen(int, int, Tile) {
    Pending();
}

bool WorldGen::ShiftTrapdoor(int, int, bool, int) {
    Pending();
    return {};
}

bool WorldGen::ShiftTallGate(int, int, bool, bool) {
    Pending();
    return {};
}

void WorldGen::CheckTrapDoor(int, int, int) {
    Pending();
}

void WorldGen::CheckTallGate(int, int, int) {
    Pending();
}

} // namespace sod
