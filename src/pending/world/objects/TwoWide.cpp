/*
 * Calls Pending() in each function and returns nothing. PlaceMan and PlaceWoman have separate
 * bodies, as do their checks, so a change to one must be repeated if both are to match.
 */
#include "world/objects/TwoWide.h"

namespace sod {

void WorldGen::Place2x1(int, int, int, int) {
    Pending();
}

void WorldGen::Check2x1(int, int, int) {
    Pending();
}

void WorldGen::Place2xX(int, int, int, int) {
    Pending();
}

void WorldGen::Check2xX(int, int, int) {
    Pending();
}

void WorldGen::PlaceMan(int, int, int) {
    Pending();
}

void WorldGen::PlaceWoman(int, int, int) {
    Pending();
}

void WorldGen::CheckMan(int, int) {
    Pending();
}

void WorldGen::CheckWoman(int, int) {
    Pending();
}

} // namespace sod
