#include "projectile/ProjectileTrackers.h"

namespace sod {

void SpelunkerProjectileHelper::OnPreUpdateAllProjectiles() {
    Pending();
}

void ChumBucketProjectileHelper::OnPreUpdateAllProjectiles() {
    Pending();
}

} // namespace sod
