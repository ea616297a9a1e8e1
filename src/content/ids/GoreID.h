#pragma once

namespace sod {

/// Gore types. Those that nothing throws have no name; the newest are in `AllGores.h`.
namespace GoreID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Gores.inc"
#undef SOD_ID
} // namespace GoreID

} // namespace sod
