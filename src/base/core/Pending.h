#pragma once

#include "base/core/List.h"

#include <source_location>
#include <string>

namespace sod {

/// Marks a neutral body under src/pending/ and records that it was reached. Cheap enough for inner loops.
void Pending(std::source_location caller = std::source_location::current());

/// The signatures of the neutral bodies reached so far on any thread, in the order first reached.
List<std::string> PendingCallers();

void ClearPendingCallers();

} // namespace sod
