/*
 * Runs the fishing check without a catch, and leaves both pond-width reference arguments as the
 * caller set them.
 */
#include "game/projectile/Projectile.h"

namespace sod {

void Projectile::FishingCheck() {
    Pending();
}

void Projectile::GetFishingPondWidth(int, int, int&, int&) {
    Pending();
}

} // namespace sod
