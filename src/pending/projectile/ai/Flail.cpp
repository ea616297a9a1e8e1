/*
 * Collision step for a projectile that leaves both referenced arguments, projectile and vector, as
 * they were passed.
 */
#include "projectile/ai/flail/Flail.h"

namespace sod::ProjectileAI {

void AI_015_HandleMovementCollision(Projectile&, Vector2&, Vector2) {
    Pending();
}

} // namespace sod::ProjectileAI
