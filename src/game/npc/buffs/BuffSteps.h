// The steps of a creature's tick that concern its buffs.
#pragma once

namespace sod {

class NPC;

/// Forgets the effects of the last tick.
void UpdateNPC_BuffFlagsReset(NPC& npc);
/// Feeds the players who are draining the creature.
void UpdateNPC_SoulDrainDebuff(NPC& npc);
void UpdateNPC_BuffClearExpiredBuffs(NPC& npc);
/// Puts out ordinary fire.
void Extinguish(NPC& npc);
/// Shows the dust and light of each debuff, and runs the fade into shimmer.
void UpdateNPC_BuffApplyVFX(NPC& npc);

} // namespace sod
