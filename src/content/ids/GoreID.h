#pragma once

namespace sod {

/// Gore types. Those that nothing throws have no name.
namespace GoreID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Gores.inc"
#undef SOD_ID
inline constexpr int Count = 1383;
} // namespace GoreID

} // namespace sod
