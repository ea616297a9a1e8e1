// Every piece of gore: those of `GoreID.h`, those that came after them, and how many there are. With each new one only
// what includes this is compiled anew.
#pragma once

#include "content/ids/GoreID.h"

namespace sod::GoreID {

#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/NewGores.inc"
#undef SOD_ID

// clang-format off
/// One more than the last type.
inline constexpr int Count = BestiaryGirlShimmeredTail + 1
#define SOD_ID(name, value) + 1
#include "content/ids/lists/NewGores.inc"
#undef SOD_ID
;
// clang-format on

} // namespace sod::GoreID
