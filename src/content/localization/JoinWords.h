#pragma once

#include <string>

namespace sod::Lang {

/// A word and the one that it describes, parted by a space unless their script writes without.
std::string JoinWords(const std::string& first, const std::string& second);

} // namespace sod::Lang
