#pragma once

namespace sod {

class NPC;

/// Whether a type in the middle of an action (aiming, casting, building) finishes it before it wanders off.
bool DespawnEncouragement_AIStyle3_Fighters_CanBeBusyWithAction(int npcID);

/// Whether a gnome stands in daylight.
bool AI_003_Gnomes_ShouldTurnToStone(const NPC& npc);

} // namespace sod
