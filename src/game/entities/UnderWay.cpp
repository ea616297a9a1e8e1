#include "game/entities/UnderWay.h"

#include "framework/platform/users/PerUser.h"

namespace sod {

void UnderWay::NoteOpeningClick(std::uint32_t now) {
    openingClick = now;
}

bool UnderWay::IsDoubleClick(std::uint32_t now) const {
    constexpr std::uint32_t kLongestPause = 30;
    return openingClick && now - *openingClick <= kLongestPause;
}

UnderWay& UnderWay::Mine() {
    static PerUser<UnderWay> underWay;
    return underWay.Mine();
}

bool IsKeptFree(int slotId) {
    return UnderWay::Mine().stacks.contains(slotId);
}

} // namespace sod
