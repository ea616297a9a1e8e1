/*
 * Ignores both the int and the flag, so opening and closing are treated alike.
 */
#include "render/projectile/ContainerProjectiles.h"

namespace sod {

void Main::PlayInteractiveProjectileOpenCloseSound(int, bool) {
    Pending();
}

} // namespace sod
