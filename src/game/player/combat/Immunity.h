#pragma once

namespace sod {

class NPC;
class Player;

/// Counts the immunity timers down and makes an immune player blink.
void UpdateImmunity(Player& player);
void PutHallowedArmorSetBonusOnCooldown(Player& player);
/// Gives the debuffs that touching this creature causes.
void StatusFromNPC(Player& player, const NPC& npc);

} // namespace sod
