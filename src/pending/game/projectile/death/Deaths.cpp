#include "game/projectile/death/Deaths.h"

namespace sod {

void DieAsOtherType(Projectile&, int) {
    Pending();
}

void TryGettingHitByOtherPlayersExplosives(Projectile&) {
    Pending();
}

void SpawnWebs(const Projectile&) {
    Pending();
}

void BoulderExplosion(const Projectile&) {
    Pending();
}

} // namespace sod
