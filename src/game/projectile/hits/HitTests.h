#pragma once

namespace sod {

class Projectile;

/// The projectile's box, grown for flames and a few bolts.
Rectangle Damage_GetHitbox(const Projectile& projectile);
/// How many creatures its own cooldowns keep it from hitting, up to `cap`.
int CountEnemiesWhoAreImmuneToMeRightNow(const Projectile& projectile, int cap);
bool IsFairyQueenAttack(int type);
/// False only for the killing blows that the fairy queen deals by day.
bool IsDamageDodgable(const Projectile& projectile);
/// Refills the whip's list of points along its lash, and returns it.
const List<Vector2>& TraceWhip(Projectile& whip);
/// The unit vector along a spinning or thrust staff, whose sprite is drawn diagonally.
Vector2 StaffAxis(const Projectile& staff);
/// A javelin must reach the inside of a target to stick, so for those the box shrinks by an eighth on every side.
Rectangle StickingBox(const Projectile& projectile, Rectangle target);

} // namespace sod
