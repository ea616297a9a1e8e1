/*
 * Searches for minion targets and finds none. The target index passed by reference is not written,
 * so a caller's "no target" value survives the search.
 */
#include "game/projectile/Projectile.h"

namespace sod {

NPC* Projectile::OwnerMinionAttackTargetNPC() const {
    Pending();
    // Null means no chosen target; test it before dereferencing.
    return nullptr;
}

void Projectile::Minion_FindTargetInRange(int, int&, bool, const std::function<bool(const Entity&, int)>&) {
    Pending();
}

bool Projectile::IsInRangeOfMeOrMyOwner(const Entity&, float, float&, float&, bool&) const {
    Pending();
    return false;
}

} // namespace sod
