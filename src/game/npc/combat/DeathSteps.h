// The parts of a creature's death that `NPC::checkDead` and `NPC::NPCLoot` share out.
#pragma once

namespace sod {

class NetworkText;
class NPC;
class Player;

/// The death of a resident changes the local player's luck.
void NPCLuck(const NPC& npc);
/// Throws a grave that bears the text.
void DropTombstoneTownNPC(const NPC& npc, const NetworkText& deathText);

/// Makes sure that of two twins only the second to die counts as the boss.
void DoDeathEvents_BeforeLoot(NPC& npc);
/// What the death changes in the world: victories, follow-up spawns, and a boss's potions.
void DoDeathEvents(NPC& npc, const Player& closestPlayer);
/// Marks the bosses and events that this death has beaten.
void RecordVictory(NPC& npc);
bool AreAllMechanicalBossesDown();
/// Tells everybody that the jungle's boss can now be woken.
void AnnounceRestlessJungle();

/// Counts the death toward the running moon event or invasion.
void AdvanceEvents(const NPC& npc);

} // namespace sod
