/*
 * Keeps one record of pending requests per user, whose stacks mark inventory slots as reserved.
 */
#include "game/entities/UnderWay.h"

#include "framework/platform/users/PerUser.h"

namespace sod {

UnderWay& UnderWay::Mine() {
    static PerUser<UnderWay> underWay;
    return underWay.Mine();
}

bool IsKeptFree(int slotId) {
    return UnderWay::Mine().stacks.contains(slotId);
}

} // namespace sod
