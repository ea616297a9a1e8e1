#pragma once

namespace sod {

class NPC;

/// Whether a boss shoots at a player besides its target. Those who have hurt it take turns: each volley goes to one in
/// `rotationSize` of the player slots.
bool Boss_CanShootExtraAt(const NPC& npc, int playerIndex, int rotationIndexToAttack, int rotationSize,
                          float attackScanDistance, bool alwaysSkipMainTarget = true);

} // namespace sod
