#pragma once

namespace sod {

/// The number that an option or a line of the configuration file gives. If it is not a whole number within the limits,
/// the terminal says that it is ignored.
std::optional<int> NumberOption(std::string_view name, std::string_view text,
                                int lowest = std::numeric_limits<int>::min(),
                                int highest = std::numeric_limits<int>::max());

inline constexpr int kHighestPort = 65535;

} // namespace sod
