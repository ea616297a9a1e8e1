/*
 * Initialize takes nothing, returns nothing and only calls Pending.
 */
#include "worldgen/toolkit/Hooks.h"

namespace sod {

void WorldGen::Hooks::Initialize() {
    Pending();
}

} // namespace sod
