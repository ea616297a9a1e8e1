/*
 * Calls Pending() in each function; the two int functions then give 0.
 */
#include "world/objects/XmasTree.h"

namespace sod {

void WorldGen::PlaceXmasTree(int, int, int) {
    Pending();
}

// PlaceXmasTree does not go through this function, so changes here do not affect it.
int WorldGen::PlaceXmasTree_Direct(int, int, int, int, int, int) {
    Pending();
    return {};
}

void WorldGen::CheckXmasTree(int, int) {
    Pending();
}

void WorldGen::setXmasTree(int, int, int, int) {
    Pending();
}

int WorldGen::checkXmasTreeDrop(int, int, int) {
    Pending();
    return {};
}

void WorldGen::dropXmasTree(int, int, int) {
    Pending();
}

} // namespace sod
