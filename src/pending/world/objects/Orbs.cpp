/*
 * Calls Pending() in each function; FixHearts does not go through FixHeart.
 */
#include "world/objects/Orbs.h"

namespace sod {

void WorldGen::CheckOrb(int, int, int) {
    Pending();
}

void WorldGen::FixHearts() {
    Pending();
}

void WorldGen::FixHeart(int, int) {
    Pending();
}

void WorldGen::DestroyHeart(int, int) {
    Pending();
}

} // namespace sod
