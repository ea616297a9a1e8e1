/*
 * Keeps seat and bed occupancy apart in two program-wide inline instances.
 */
#pragma once

#include "game/records/AnchoredEntitiesCollection.h"

namespace sod {

namespace Main {

inline AnchoredEntitiesCollection sittingManager;
inline AnchoredEntitiesCollection sleepingManager;

} // namespace Main

} // namespace sod
