#pragma once

namespace sod {

/// Mounts and minecarts.
namespace MountID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Mounts.inc"
#undef SOD_ID
inline constexpr int Count = 54;
} // namespace MountID

} // namespace sod
