/*
 * Answers colour and pellet-storm queries for the boss's projectiles. The storm count is zero, so
 * a loop bounded by it never asks for a storm's details.
 */
#include "game/projectile/Projectile.h"

namespace sod {

Color Projectile::AI_171_GetColor() const {
    Pending();
    return {};
}

Color Projectile::AI_173_GetColor() const {
    Pending();
    return {};
}

int Projectile::AI_172_GetPelletStormsCount() const {
    Pending();
    return 0;
}

Projectile::HallowBossPelletStormInfo Projectile::AI_172_GetPelletStormInfo(int) const {
    Pending();
    return {};
}

} // namespace sod
