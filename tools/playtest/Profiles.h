#pragma once

#include "playtest/Session.h"

namespace sod::playtest {

/// Lays the pages out as "Compact", "Classic" or "TwoPage", for the input device in use.
void TakeProfile(Session& session, std::string_view name);

} // namespace sod::playtest
