/*
 * Calls Pending() in both functions; the bulb function then answers false.
 */
#include "world/growth/Hardmode.h"

namespace sod {

void WorldGen::StartHardmode() {
    Pending();
}

bool WorldGen::GenerateDezazudiBulbOnAllMechsDefeated() {
    Pending();
    return false;
}

} // namespace sod
