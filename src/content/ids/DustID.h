#pragma once

namespace sod {

/// Dust types. Those that begin with t_ are the dust of a tile material.
namespace DustID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Dusts.inc"
#undef SOD_ID
inline constexpr int Count = 324;
} // namespace DustID

} // namespace sod
