#pragma once

#include "content/ids/AmmoID.h"

#include <map>

namespace sod::AmmoID::Sets {

/// By launcher item and then by ammunition item, the projectile that is fired.
extern const std::map<int, std::map<int, int>> SpecificLauncherAmmoProjectileMatches;

} // namespace sod::AmmoID::Sets
