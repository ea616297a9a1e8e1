/*
 * Calls Pending() in each function; the two bool ones then answer false. The void place functions
 * do not consult CanPlaceSink, and the Style forms do not forward to the plain 2x2 ones.
 */
#include "world/objects/TwoByTwo.h"

namespace sod {

void WorldGen::Place2x2(int, int, int, int) {
    Pending();
}

bool WorldGen::CanPlaceSink(int, int, int, int) {
    Pending();
    return {};
}

void WorldGen::Check2x2(int, int, int) {
    Pending();
}

bool WorldGen::Place2x2Horizontal(int, int, int, int) {
    Pending();
    return {};
}

void WorldGen::Place2x2Style(int, int, int, int) {
    Pending();
}

void WorldGen::Check2x2Style(int, int, int) {
    Pending();
}

void WorldGen::PlaceMB(int, int, int, int) {
    Pending();
}

void WorldGen::CheckMB(int, int, int) {
    Pending();
}

} // namespace sod
