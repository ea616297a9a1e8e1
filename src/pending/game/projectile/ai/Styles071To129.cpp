#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_074_MountLaser(Projectile&) {
    Pending();
}

void AI_076_MountCrosshair(Projectile&) {
    Pending();
}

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

void AI_120_StardustGuardian(Projectile&) {
    Pending();
}

void AI_121_StardustDragon(Projectile&) {
    Pending();
}

void AI_123_CelestialSentry(Projectile&) {
    Pending();
}

void AI_124_FloatingPet(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
