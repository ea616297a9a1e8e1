#pragma once

#include "base/math/Vector2.h"

namespace sod::Utils {

/// The hour in the world. Dawn is 4.5, and the night runs on past 24 to 28.5.
float GetDayTimeAs24FloatStartingFromMidnight();

/// The hand of a 24-hour dial: straight up at midnight, turning clockwise.
Vector2 GetDayTimeAsDirectionIn24HClock(float timeFrom0To24);
Vector2 GetDayTimeAsDirectionIn24HClock();

} // namespace sod::Utils
