#pragma once

#include "base/core/DateTime.h"

#include <string>

namespace sod::Lang {

/// A length of time in words: either every unit down to the seconds, or only the largest one, counted generously.
std::string LocalizedDuration(TimeSpan time, bool abbreviated, bool showAllAvailableUnits);

} // namespace sod::Lang
