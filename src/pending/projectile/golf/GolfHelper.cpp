#include "projectile/golf/GolfHelper.h"

namespace sod {

bool GolfHelper::IsPlayerHoldingClub(const Player&) {
    Pending();
    return false;
}

} // namespace sod
