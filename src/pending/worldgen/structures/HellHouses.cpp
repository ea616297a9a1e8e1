/*
 * Takes no arguments, returns nothing and only calls Pending.
 */
#include "worldgen/structures/HellHouses.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

void AddHellHouses() {
    Pending();
}

} // namespace sod::WorldGen
