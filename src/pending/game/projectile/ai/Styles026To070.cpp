/*
 * Runs the fishing bobber routine without moving the projectile or altering its state.
 */
#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_061_FishingBobber(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
