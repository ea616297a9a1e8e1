/*
 * Hit tests that answer false for any rectangles or entities, so code that relies on them sees no
 * hit and no reflection.
 */
#include "projectile/Projectile.h"

namespace sod {

// Overlapping rectangles give false as well, because neither one is read.
bool Projectile::Colliding(Rectangle, Rectangle) {
    Pending();
    return false;
}

bool Projectile::CanBeReflected() const {
    Pending();
    return false;
}

bool Projectile::CanHitWithMeleeWeapon(const Entity&) const {
    Pending();
    return false;
}

bool Projectile::CanHitWithOwnBody(const Entity&) const {
    Pending();
    return false;
}

} // namespace sod
