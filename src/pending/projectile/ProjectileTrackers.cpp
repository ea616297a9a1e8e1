/*
 * Per-tick hooks and spot registration for two projectile helpers. The position given to
 * AddSpotToCheck() is not stored here.
 */
#include "projectile/ProjectileTrackers.h"

namespace sod {

void SpelunkerProjectileHelper::OnPreUpdateAllProjectiles() {
    Pending();
}

void ChumBucketProjectileHelper::OnPreUpdateAllProjectiles() {
    Pending();
}

void SpelunkerProjectileHelper::AddSpotToCheck(Vector2) {
    Pending();
}

} // namespace sod
