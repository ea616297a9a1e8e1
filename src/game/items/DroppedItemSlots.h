// What is kept for each slot of Main::item apart from the item in it.
#pragma once

#include "base/core/Array.h"
#include "content/ids/Limits.h"

namespace sod::Main {

/// Ticks for which a freed slot stays out of use, so that late messages about its last item find nothing.
inline Array<int, maxItems + 1> timeItemSlotCannotBeReusedFor{};

/// The server's tick in which everybody was last told of the item, from 1.
inline Array<std::uint32_t, maxItems + 1> itemLastTold{};

// The animation of the item lying in the world.
inline Array<int, maxItems + 1> itemFrame{};
inline Array<int, maxItems + 1> itemFrameCounter{};

} // namespace sod::Main
