#pragma once

#include "base/core/GameEvent.h"

namespace sod {

class WorldGenConfiguration;

namespace WorldGen::Hooks {

/// The local player has entered a loaded world, or a dedicated server has loaded its own.
inline GameEvent<> OnWorldLoad;
/// A generation has read its configuration, which a handler may replace.
inline GameEvent<std::shared_ptr<WorldGenConfiguration>&> OnWorldGenConfigProcess;

/// Subscribes the game's own handlers, once at start-up.
void Initialize();
void WorldLoaded();
void ProcessWorldGenConfig(std::shared_ptr<WorldGenConfiguration>& config);

} // namespace WorldGen::Hooks

} // namespace sod
