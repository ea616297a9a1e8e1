/*
 * Defines two program-wide collections of anchored entities, each one shared object wherever
 * included.
 */
#pragma once

#include "game/player/simulation/AnchoredEntitiesCollection.h"

namespace sod {

namespace Main {

inline AnchoredEntitiesCollection sittingManager;
inline AnchoredEntitiesCollection sleepingManager;

} // namespace Main

} // namespace sod
