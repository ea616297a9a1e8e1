#pragma once

#include "framework/services/NetMode.h"

namespace sod::Main {

/// The world that has been loaded last had guests before.
inline bool hasHadGuests = false;

/// Whether others are here, or have been: what they have left behind goes off all the same when its owner is alone.
inline bool IsSharedWorld() {
    return netMode != kSinglePlayer || hasHadGuests;
}

} // namespace sod::Main
