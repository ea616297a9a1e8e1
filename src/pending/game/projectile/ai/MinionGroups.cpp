#include "game/projectile/Projectile.h"

namespace sod {

NPC* Projectile::FindTargetWithinRange(float, bool) const {
    Pending();
    return nullptr;
}

void Projectile::AI_GetMyGroupIndexAndFillBlackList(List<int>*, int&, int&) const {
    Pending();
}

Color Projectile::AI_156_GetColor() const {
    Pending();
    return {};
}

Vector2 Projectile::AI_158_GetHomeLocation(const Player&, int) {
    Pending();
    return {};
}

} // namespace sod
