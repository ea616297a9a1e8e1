#pragma once

#include "game/state/GameEvent.h"

namespace sod {

namespace WorldGen::Hooks {

/// The local player has entered a loaded world, or a dedicated server has loaded its own.
inline GameEvent<> OnWorldLoad;

} // namespace WorldGen::Hooks

} // namespace sod
