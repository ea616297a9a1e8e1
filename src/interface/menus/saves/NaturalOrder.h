#pragma once

/// Orders names as people do: whatever their case, and with numbers by value, so "World 2" is before "world 10".
/// Of two equal numbers the one with more leading zeros is first. Gives -1, 0 or 1.

namespace sod {

int CompareNatural(std::string_view a, std::string_view b);

} // namespace sod
