#pragma once

namespace sod {

/// Timed status effects. 0 means no buff and has no name.
namespace BuffID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Buffs.inc"
#undef SOD_ID
inline constexpr int Count = 355;
} // namespace BuffID

} // namespace sod
