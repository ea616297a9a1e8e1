#pragma once

namespace sod {

class NPC;
class Player;

/// Whoever has just come into a shared game may still read or look around: the time for which they are safe begins when
/// they do something.
void GuardUntilFirstMove(const Player& player);
/// Counts the immunity timers down and makes an immune player blink.
void UpdateImmunity(Player& player);
void PutHallowedArmorSetBonusOnCooldown(Player& player);
/// Gives the debuffs that touching this creature causes.
void StatusFromNPC(Player& player, const NPC& npc);

} // namespace sod
