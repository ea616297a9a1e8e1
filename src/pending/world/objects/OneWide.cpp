/*
 * Calls Pending() and returns nothing; the 1x2 and 1xX pairs are separate and do not forward to
 * each other.
 */
#include "world/objects/OneWide.h"

namespace sod {

void WorldGen::Place1x2(int, int, int, int) {
    Pending();
}

void WorldGen::Check1x2(int, int, int) {
    Pending();
}

void WorldGen::Place1xX(int, int, int, int) {
    Pending();
}

void WorldGen::Check1xX(int, int, int) {
    Pending();
}

void WorldGen::CheckGnome(int, int) {
    Pending();
}

} // namespace sod
