/*
 * Resizing, blast preparation and tile destruction for projectiles. None of these methods changes
 * the projectile or the world directly, and the queries give fixed answers.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::Resize(int, int) {
    Pending();
}

void Projectile::PrepareBombToBlow() {
    Pending();
}

// False for any centre, radius and bounds, since no argument is read.
bool Projectile::ShouldWallExplode(Vector2, int, int, int, int, int) const {
    Pending();
    return false;
}

void Projectile::ExplodeTiles(Vector2, int, int, int, int, int, bool) {
    Pending();
}

void Projectile::ExplodeCrackedTiles(Vector2, int, int, int, int, int) {
    Pending();
}

Point Projectile::GetScarabBombDigDirectionSnap8() const {
    Pending();
    // A value-initialised Point, which gives no direction if its coordinates default to zero.
    return {};
}

} // namespace sod
