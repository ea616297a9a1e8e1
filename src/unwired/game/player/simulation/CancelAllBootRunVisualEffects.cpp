/*
 * Clears five flags through pointers to the player's own fields, so the loop changes the player
 * and no copies.
 */
#include "unwired/game/player/simulation/CancelAllBootRunVisualEffects.h"

#include "game/player/movement/Body.h"

namespace sod {

void CancelAllBootRunVisualEffects(Player& player) {
    for (bool* effect :
         {&player.coldDash, &player.sailDash, &player.desertDash, &player.fairyBoots, &player.hellfireTreads}) {
        *effect = false;
    }
}

} // namespace sod
