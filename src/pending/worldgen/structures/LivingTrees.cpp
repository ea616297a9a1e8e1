#include "worldgen/structures/LivingTrees.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

bool GrowLivingTree(int, int, bool) {
    Pending();
    return false;
}

} // namespace sod::WorldGen
