#include "game/projectile/ai/Behaviours.h"

namespace sod::ProjectileAI {

void AI_026(Projectile&) {
    Pending();
}

void AI_053(Projectile&) {
    Pending();
}

void AI_054(Projectile&) {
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

} // namespace sod::ProjectileAI
