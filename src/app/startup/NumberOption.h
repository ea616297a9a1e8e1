#pragma once

namespace sod {

/// Throws a `FormatException` unless the value of an option, or of a line of the configuration file, makes sense.
void RequireOption(bool makesSense, std::string_view name, std::string_view text);
/// The number that it gives. Throws likewise if that is not a whole number within the limits.
int NumberOption(std::string_view name, std::string_view text, int lowest = std::numeric_limits<int>::min(),
                 int highest = std::numeric_limits<int>::max());

inline constexpr int kHighestPort = 65535;

} // namespace sod
