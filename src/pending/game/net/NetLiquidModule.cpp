/*
 * Takes a set of integers and calls Pending() without iterating over it, so empty and full sets
 * behave alike.
 */
#include "game/net/NetLiquidModule.h"

namespace sod {

void NetLiquidModule::CreateAndBroadcastByChunk(const std::set<int>&) {
    Pending();
}

} // namespace sod
