/*
 * Decides whether one player slot may be shot at this time, with the cheap slot tests before the
 * distance. With a rotationSize of 4 and an index of 1, slots 1, 5 and 9 qualify; rotationSize
 * must not be 0.
 */
#include "game/npc/ai/ExtraTargets.h"

#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"

namespace sod {

bool Boss_CanShootExtraAt(const NPC& npc, int playerIndex, int rotationIndexToAttack, int rotationSize,
                          float attackScanDistance, bool alwaysSkipMainTarget) {
    if ((alwaysSkipMainTarget && playerIndex == npc.target) || playerIndex % rotationSize != rotationIndexToAttack) {
        return false;
    }
    const Player& player = Main::player[playerIndex];
    return player.active && !player.dead && npc.playerInteraction[playerIndex] &&
           npc.Distance(player.Center()) <= attackScanDistance;
}

} // namespace sod
