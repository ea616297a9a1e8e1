#pragma once

namespace sod {

class Player;
class PlayerDeathReason;
struct Point;

// A shared game cannot be paused. Whoever has just come into it may still read or look around, and whoever has done
// nothing for a minute is away: nothing hurts them until they do something, and for a moment more.

/// Counts for how long the user has done nothing.
void UpdateRespite(const Player& player);
/// The player has just come into the world, or back to life.
void GuardUntilFirstMove(const Player& player);
/// The player has been hurt or has struck something, be it with a minion: they are not away.
void NoteFight(const Player& player);
/// Whether the player has stood still for a few seconds of a shared game, and does not want to fight others. What comes
/// over them then, or would carry them off, is the doing of others, and leaves them alone until they move.
bool IsResting(const Player& player);
bool IsAway(const Player& player);

// Nor does anybody wake into a trap. What has come up around them while they rested leaves them alone until they have
// got away from it, and so does what is there when they arrive somewhere, until they stand unhurt.

/// The player has been put somewhere that they have not seen.
void NoteArrival(const Player& player);
/// Notes what is around whoever stands unhurt, and when they have got away. Called after all that may touch them.
void WatchGround(const Player& player);
/// Whether the player rests, or may still be in a trap.
bool IsGuarded(const Player& player);
/// Whether the block or liquid in that cell, which touches the player, leaves them alone.
bool IsSparedBy(const Player& player, Point cell);
/// The player has air.
void NoteAir(const Player& player);
/// Whether the user's player has had air since they last rested or were put somewhere, and so can get back to it.
bool HasFoundAir();
/// Whether the player is guarded from that. Wild creatures and the player's own bombs hurt them all the same.
bool IsSpared(const Player& player, const PlayerDeathReason& source);

} // namespace sod
