/*
 * Hosts projectile AI routines that take the projectile by reference and return nothing, so an
 * effect could show up only in that object or in shared state. Here the reference is unnamed and
 * the projectile keeps its fields as they were.
 */
#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_157_SharpTears(Projectile&) {
    Pending();
}

void AI_171_HallowBossRainbowStreak(Projectile&) {
    Pending();
}

void AI_172_HallowBossRainbowPelletStorm(Projectile&) {
    Pending();
}

void AI_173_HallowBossRainbowTrail(Projectile&) {
    Pending();
}

void AI_179_FairyQueenLance(Projectile&) {
    Pending();
}

void AI_180_FairyQueenSunDance(Projectile&) {
    Pending();
}

void AI_181_FairyQueenRangedItemShot(Projectile&) {
    Pending();
}

void AI_187_ShadowHand(Projectile&) {
    Pending();
}

void AI_189_Volcano(Projectile&) {
    Pending();
}

void AI_194_HorsemanPumpkin(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
