#include "game/creative/ItemsSacrificedUnlocksTracker.h"

namespace sod {

int ItemsSacrificedUnlocksTracker::GetLocalSacrificeCount(int) {
    Pending();
    return {};
}

} // namespace sod
