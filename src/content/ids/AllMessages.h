// Every message's id: those of `MessageID.h`, those that came after them, and how many there are in all. With each new
// message only what includes this is compiled anew.
#pragma once

#include "content/ids/MessageID.h"

namespace sod::MessageID {

#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/NewMessages.inc"
#undef SOD_ID

// clang-format off
/// One more than the last id. `Count` is where the new ones begin.
inline constexpr int Total = Count
#define SOD_ID(name, value) + 1
#include "content/ids/lists/NewMessages.inc"
#undef SOD_ID
;
// clang-format on

} // namespace sod::MessageID
