/*
 * Tracks damage to tiles through ids and positions. Lookups find nothing, damage is not
 * accumulated, and the clearing and pruning calls remove nothing directly.
 */
#include "world/editing/HitTile.h"

namespace sod {

int HitTile::HitObject(int, int, int) {
    Pending();
    // 0 here and -1 from TryFinding() differ: only the latter is unusable as an index.
    return 0;
}

int HitTile::TryFinding(int, int, int) const {
    Pending();
    return -1;
}

int HitTile::AddDamage(int, int damageAmount, bool) {
    Pending();
    // Returns just this hit's damage: two calls with 40 give 40 each time, not 80 on the second.
    return damageAmount;
}

void HitTile::UpdatePosition(int, int, int) {
    Pending();
}

void HitTile::Clear(int) {
    Pending();
}

void HitTile::TryClearingAndPruning(int, int, int) {
    Pending();
}

void HitTile::ClearThisTile(int, int) {
    Pending();
}

void HitTile::ClearAllTilesAtThisLocation(int, int) {
    Pending();
}

void HitTile::Prune() {
    Pending();
}

void HitTile::DrawFreshAnimations(SpriteBatch&) {
    Pending();
}

} // namespace sod
