#pragma once

#include <string>

namespace sod::Lang {

/// Replaces the action tags of an item's tooltip, such as "<interact>", by words that suit the current input mode.
std::string ToopltipProcessor(int Id, std::string tooltip);

} // namespace sod::Lang
