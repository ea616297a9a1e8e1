/*
 * Four functions that call Pending and leave their two numbers unread. Three of them return false,
 * and oceanCave returns nothing.
 */
#include "worldgen/structures/Shores.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

bool PlaceOasis(int, int) {
    Pending();
    return false;
}

bool ShellPile(int, int) {
    Pending();
    return false;
}

bool MarblePileWithStatues(int, int) {
    Pending();
    return false;
}

void oceanCave(int, int) {
    Pending();
}

} // namespace sod::WorldGen
