#include "features/events/LunarTowers.h"

namespace sod {

void WorldGen::StartImpendingDoom(int) {
    Pending();
}

} // namespace sod
