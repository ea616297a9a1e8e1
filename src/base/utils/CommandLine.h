#pragma once

#include "base/core/List.h"
#include "base/core/OrderedMap.h"

#include <span>
#include <string>

namespace sod::Utils {

/// Maps each switch ("-name" or "+name", lower-cased) to the words that follow it, joined by spaces.
/// Of a switch given twice, the later one holds.
OrderedMap<std::string, std::string> ParseArguements(std::span<const std::string> args);

/// Rejoins values that a launcher split at spaces, giving text, switch, text, ..., text; a missing text is empty.
List<std::string> ConvertMonoArgsToDotNet(std::span<const std::string> brokenArgs);

} // namespace sod::Utils
