#include "game/projectile/Projectile.h"

namespace sod {

float Projectile::AI_061_FishingBobber_GetWaterLine(int, int) const {
    Pending();
    return 0;
}

void Projectile::AI_061_FishingBobber_GiveItemToPlayer(Player&, int) {
    Pending();
}

void Projectile::ReduceRemainingChumsInPool() {
    Pending();
}

} // namespace sod
