#pragma once

#include "base/core/DateTime.h"

#include <string>

namespace sod::Lang {

/// A length of time in words: either every unit down to the seconds, or only the largest one, counted generously.
std::string LocalizedDuration(TimeSpan time, bool abbreviated, bool showAllAvailableUnits);

/// The time of day as the language's clocks show it: "4:05 PM" or "16:05".
std::string ClockTime(int hour, int minute);

} // namespace sod::Lang
