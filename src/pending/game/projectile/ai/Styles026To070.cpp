#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_026(Projectile&) {
    Pending();
}

void AI_027(Projectile&) {
    Pending();
}

void AI_028(Projectile&) {
    Pending();
}

void AI_029(Projectile&) {
    Pending();
}

void AI_030(Projectile&) {
    Pending();
}

void AI_032(Projectile&) {
    Pending();
}

void AI_033(Projectile&) {
    Pending();
}

void AI_034(Projectile&) {
    Pending();
}

void AI_036(Projectile&) {
    Pending();
}

void AI_037(Projectile&) {
    Pending();
}

void AI_038(Projectile&) {
    Pending();
}

void AI_040(Projectile&) {
    Pending();
}

void AI_041(Projectile&) {
    Pending();
}

void AI_042(Projectile&) {
    Pending();
}

void AI_043(Projectile&) {
    Pending();
}

void AI_044(Projectile&) {
    Pending();
}

void AI_046(Projectile&) {
    Pending();
}

void AI_048(Projectile&) {
    Pending();
}

void AI_049(Projectile&) {
    Pending();
}

void AI_050(Projectile&) {
    Pending();
}

void AI_053(Projectile&) {
    Pending();
}

void AI_054(Projectile&) {
    Pending();
}

void AI_056(Projectile&) {
    Pending();
}

void AI_057(Projectile&) {
    Pending();
}

void AI_058(Projectile&) {
    Pending();
}

void AI_061_FishingBobber(Projectile&) {
    Pending();
}

void AI_062(Projectile&) {
    Pending();
}

void AI_063(Projectile&) {
    Pending();
}

void AI_066(Projectile&) {
    Pending();
}

void AI_067_FreakingPirates(Projectile&) {
    Pending();
}

void AI_068(Projectile&) {
    Pending();
}

} // namespace sod::ProjectileAI
