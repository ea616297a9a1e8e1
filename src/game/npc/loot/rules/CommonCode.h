// How won loot gets into the world. An id that is no item's does nothing.
#pragma once

namespace sod {

class NPC;
class UnifiedRandom;

namespace CommonCode {

/// Drops a stack at the creature's middle, or anywhere on it when `scattered`.
void DropItemFromNPC(NPC& npc, int itemId, int stack, bool scattered = false);
/// Tints gel and shark fins after the creature they came from.
void ModifyItemDropFromNPC(const NPC& npc, int itemIndex);
/// Gives each player a copy that only they can see, in place of the creature's coins.
void DropItemLocalPerClientAndSetNPCMoneyTo0(NPC& npc, int itemId, int stack, bool interactionRequired = true);
/// Rolls for each player and drops the item on the winners, in place of the creature's coins.
void DropItemForEachInteractingPlayerOnThePlayer(NPC& npc, int itemId, UnifiedRandom& rng, int chanceNumerator,
                                                 int chanceDenominator, int stack = 1, bool interactionRequired = true);

} // namespace CommonCode

} // namespace sod
