/*
 * Ends a fishing cast without adding an item to the player or using up chum.
 */
#include "game/projectile/Projectile.h"

namespace sod {

void Projectile::AI_061_FishingBobber_GiveItemToPlayer(Player&, int) {
    Pending();
}

void Projectile::ReduceRemainingChumsInPool() {
    Pending();
}

} // namespace sod
