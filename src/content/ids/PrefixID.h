#pragma once

namespace sod {

/// Item modifiers. 0 means no prefix and has no name.
namespace PrefixID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Prefixes.inc"
#undef SOD_ID
inline constexpr int Count = 85;
} // namespace PrefixID

} // namespace sod
