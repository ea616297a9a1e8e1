/*
 * Calls Pending() in each place and check function, with no shared helper for the footprint. The
 * place functions are void, so a caller gets no success flag, and the check functions do not
 * depend on a place call having run first.
 */
#include "world/objects/LargeObjects.h"

namespace sod {

void WorldGen::Place3x1(int, int, int, int) {
    Pending();
}

void WorldGen::Place3x3(int, int, int, int) {
    Pending();
}

void WorldGen::Place3x4(int, int, int, int) {
    Pending();
}

// Takes five ints where the 3x1, 3x3, 3x4 and 5x4 forms take four, so it cannot share their
// function-pointer type.
void WorldGen::Place4x2(int, int, int, int, int) {
    Pending();
}

void WorldGen::Place5x4(int, int, int, int) {
    Pending();
}

void WorldGen::Place6x3(int, int, int) {
    Pending();
}

void WorldGen::Check2x5(int, int, int) {
    Pending();
}

void WorldGen::Check3x1(int, int, int) {
    Pending();
}

void WorldGen::Check3x3(int, int, int) {
    Pending();
}

void WorldGen::Check3x4(int, int, int) {
    Pending();
}

void WorldGen::Check3x5(int, int, int) {
    Pending();
}

void WorldGen::Check3x6(int, int, int) {
    Pending();
}

void WorldGen::Check4x2(int, int, int) {
    Pending();
}

void WorldGen::Check5x4(int, int, int) {
    Pending();
}

void WorldGen::Check6x3(int, int, int) {
    Pending();
}

} // namespace sod
