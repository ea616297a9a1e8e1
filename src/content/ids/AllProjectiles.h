// Every projectile: those of `ProjectileID.h`, those that came after them, and how many there are. With each new
// projectile only what includes this is compiled anew.
#pragma once

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileID {

#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/NewProjectiles.inc"
#undef SOD_ID

// clang-format off
/// One more than the last type.
inline constexpr int Count = MoonBoulder + 1
#define SOD_ID(name, value) + 1
#include "content/ids/lists/NewProjectiles.inc"
#undef SOD_ID
;
// clang-format on

} // namespace sod::ProjectileID
