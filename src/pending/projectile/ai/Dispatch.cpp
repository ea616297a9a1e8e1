/*
 * Projectile behaviour entry points, with a target search that finds no target at any range.
 */
#include "projectile/Projectile.h"

namespace sod {

void Projectile::AI() {
    Pending();
}

int Projectile::FindTargetWithLineOfSight(float) const {
    Pending();
    // -1 is no valid array index, so callers must check the result before indexing with it.
    return -1;
}

void Projectile::KillOldestJavelin(int, int, int, std::span<Point>) {
    Pending();
}

} // namespace sod
