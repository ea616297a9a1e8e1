/*
 * Both functions only call Pending, and the second takes no arguments.
 */
#include "worldgen/structures/Temple.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

void makeTemple(int, int) {
    Pending();
}

void templePart2() {
    Pending();
}

} // namespace sod::WorldGen
