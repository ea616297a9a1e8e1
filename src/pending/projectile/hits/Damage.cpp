/*
 * Damage, status and summon steps of a projectile, which change no field directly.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::Damage() {
    Pending();
}

void Projectile::StatusNPC(int) {
    Pending();
}

void Projectile::SummonMonkGhast() {
    Pending();
}

} // namespace sod
