/*
 * The lantern night's morning, night, time and world-clearing hooks, each only a call to Pending.
 */
#include "features/events/LanternNight.h"

#include "common/core/Pending.h"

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
