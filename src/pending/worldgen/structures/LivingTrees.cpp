/*
 * Both functions call Pending and leave their arguments unread; the first also returns false.
 */
#include "worldgen/structures/LivingTrees.h"

#include "common/core/Pending.h"

namespace sod::WorldGen {

bool GrowLivingTree(int, int, bool) {
    Pending();
    return false;
}

void GrowDungeonTree(int, int) {
    Pending();
}

} // namespace sod::WorldGen
