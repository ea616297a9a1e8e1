// Where the driver carries the player, in place of a long walk. Each time is counted.
#pragma once

#include "playtest/Session.h"

namespace sod {
class NPC;
} // namespace sod

namespace sod::playtest {

/// Where the feet may go so that the cell is in reach. The bold also stand in deep water, near traps and
/// on whatever lies over the cell.
std::optional<Point> StandBeside(Point cell, bool boldly = false);
void TravelTo(Session& session, Point feet);
/// On firm ground, in sight of the foe but not at its throat.
std::optional<Point> PlaceToFight(const NPC& foe);
/// The boss of the corrupt or the crimson land, which flees as soon as nobody is there.
bool IsEvilAbout();
bool HasLeftEvil();
/// Beside the nearest of those creatures that there is room to stand by. False if there is none.
bool ApproachNearest(Session& session, const std::function<bool(const NPC&)>& isWanted);

} // namespace sod::playtest
