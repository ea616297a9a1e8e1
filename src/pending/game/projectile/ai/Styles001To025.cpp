/*
 * Runs one projectile AI routine as a Pending() call, leaving the projectile's motion unchanged.
 */
#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_011(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
