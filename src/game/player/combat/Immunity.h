#pragma once

namespace sod {

class NPC;
class Player;
class PlayerDeathReason;

// A shared game cannot be paused. Whoever has just come into it may still read or look around, and whoever has done
// nothing for a minute is away: nothing hurts them until they do something, and for a moment more.

/// The player has just come into the world, or back to life.
void GuardUntilFirstMove(const Player& player);
/// The player has been hurt or has struck something, be it with a minion: they are not away.
void NoteFight(const Player& player);
/// Whether the player has stood still for a few seconds of a shared game, and does not want to fight others. What comes
/// over them then, or would carry them off, is the doing of others, and leaves them alone until they move.
bool IsResting(const Player& player);
/// Whether the player rests and so is not hurt by that. Wild creatures and the player's own bombs hurt them all the
/// same.
bool IsSpared(const Player& player, const PlayerDeathReason& source);
/// Counts the immunity timers down and makes an immune player blink.
void UpdateImmunity(Player& player);
void PutHallowedArmorSetBonusOnCooldown(Player& player);
/// Gives the debuffs that touching this creature causes.
void StatusFromNPC(Player& player, const NPC& npc);

} // namespace sod
