// Newcomers walk into town out of sight of the players.
#pragma once

#include "base/math/Color.h"
#include "base/math/Point.h"
#include "base/math/Vector2.h"

namespace sod {

class NPC;

/// The chat's colour for comings and goings.
inline constexpr Color kTownAnnouncement{50, 125, 255};

/// Whether a player would see somebody appear at, or vanish from, a place.
bool IsInSight(Vector2 center);
bool IsInSight(Point cell);

/// How a search for a hidden spot spreads out from a home.
struct SpreadingSearch {
    int firstRing = 1;
    int columnsPerRing = 1;
    bool onDryLandOnly = false;
};

/// Where a newcomer first sets foot: the home itself if nobody watches it, and otherwise a spot out of sight.
Point FindArrivalSpot(Point home, const SpreadingSearch& search);

/// Spawns a resident who heads for its home, and tells everybody; null when no slot is free.
NPC* Arrive(int npcType, Point spot, Point home);

} // namespace sod
