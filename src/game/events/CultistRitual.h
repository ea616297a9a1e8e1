// The cultists who gather at the dungeon's entrance.
#pragma once

#include "base/core/List.h"
#include "base/math/Point.h"
#include "base/math/Vector2.h"

namespace sod::CultistRitual {

// In ticks: the wait in a new world, the wait after the tablet breaks, and the time between attempts.
inline constexpr int delayStart = 86400;
inline constexpr int respawnDelay = 43200;
inline constexpr int recheckStart = 600;

inline int delay = 0;
inline int recheck = 0;

void UpdateTime();
void TabletDestroyed();
/// Finds the tiles around the tablet where the cultists can stand.
bool CheckFloor(Vector2 center, List<Point>& spawnPoints);

} // namespace sod::CultistRitual
