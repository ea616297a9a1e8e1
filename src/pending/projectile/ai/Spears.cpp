/*
 * Answers false for the extension hitbox and leaves the caller's rectangle unwritten, so its
 * contents carry no result.
 */
#include "projectile/Projectile.h"

namespace sod {

bool Projectile::AI_019_Spears_GetExtensionHitbox(Rectangle&) const {
    Pending();
    return false;
}

} // namespace sod
