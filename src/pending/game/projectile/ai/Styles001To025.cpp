#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_004(Projectile&) {
    Pending();
}

void AI_005(Projectile&) {
    Pending();
}

void AI_008(Projectile&) {
    Pending();
}

void AI_009_MagicMissiles(Projectile&) {
    Pending();
}

void AI_011(Projectile&) {
    Pending();
}

void AI_012(Projectile&) {
    Pending();
}

void AI_013(Projectile&) {
    Pending();
}

void AI_018(Projectile&) {
    Pending();
}

void AI_020(Projectile&) {
    Pending();
}

void AI_021(Projectile&) {
    Pending();
}

void AI_022(Projectile&) {
    Pending();
}

void AI_023(Projectile&) {
    Pending();
}

void AI_024(Projectile&) {
    Pending();
}

void AI_025(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
