/*
 * Hosts four projectile AI routines that share one signature. Each calls Pending() and leaves
 * position, velocity and lifetime to the caller.
 */
#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_102_CelestialShot(Projectile&) {
    Pending();
}

void AI_103_StardustTowerMark(Projectile&) {
    Pending();
}

void AI_107_HoveringCurse(Projectile&) {
    Pending();
}

void AI_108_SummoningPortal(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
