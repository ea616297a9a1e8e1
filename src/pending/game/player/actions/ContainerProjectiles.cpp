/*
 * Treats interaction with container projectiles as having no result: both attempts return zero,
 * play no sound themselves and leave the projectile they receive unchanged.
 */
#include "game/player/actions/ContainerProjectiles.h"

namespace sod {

void Main::PlayInteractiveProjectileOpenCloseSound(int, bool) {
    Pending();
}

int Main::TryInteractingWithVoidLens(Projectile&) {
    Pending();
    return 0;
}

int Main::TryInteractingWithMoneyTrough(Projectile&) {
    Pending();
    return 0;
}

} // namespace sod
