#pragma once

namespace sod {

class Projectile;

/// The projectile's box, grown for flames and a few bolts.
Rectangle Damage_GetHitbox(const Projectile& projectile);
/// How many creatures its own cooldowns keep it from hitting, up to `cap`.
int CountEnemiesWhoAreImmuneToMeRightNow(const Projectile& projectile, int cap);
/// False only for the killing blows that the fairy queen deals by day.
bool IsDamageDodgable(const Projectile& projectile);

} // namespace sod
