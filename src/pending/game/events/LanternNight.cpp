/*
 * Each time check and the world clear call Pending() without setting lantern state here.
 */
#include "game/events/LanternNight.h"

#include "base/core/Pending.h"

namespace sod {

void LanternNight::CheckMorning() {
    Pending();
}

void LanternNight::CheckNight() {
    Pending();
}

void LanternNight::UpdateTime() {
    Pending();
}

void LanternNight::WorldClear() {
    Pending();
}

} // namespace sod
