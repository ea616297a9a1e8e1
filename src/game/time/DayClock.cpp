/*
 * Turns the world clock into an hour and a dial direction. The day spreads 15 hours from 4.5 and
 * the night 9 from 19.5, so mid-night gives 24, which points straight up like 0.
 */
#include "game/time/DayClock.h"

#include "game/state/WorldTime.h"

namespace sod::Utils {

float GetDayTimeAs24FloatStartingFromMidnight() {
    if (Main::dayTime) {
        return 4.5f + 15 * ToFloat(Main::time / Main::dayLength);
    }
    return 19.5f + 9 * ToFloat(Main::time / Main::nightLength);
}

Vector2 GetDayTimeAsDirectionIn24HClock(float timeFrom0To24) {
    return Vector2(0, -1).RotatedBy(ToDouble(timeFrom0To24 / 24 * MathHelper::TwoPi));
}

Vector2 GetDayTimeAsDirectionIn24HClock() {
    return GetDayTimeAsDirectionIn24HClock(GetDayTimeAs24FloatStartingFromMidnight());
}

} // namespace sod::Utils
