// The spirits that a hit sets free. Each draws on a budget of the local player's, which refills over time.
#pragma once

namespace sod {

class Entity;
class Projectile;

/// A spell heals the nearby ally who lacks the most life; less with each creature that it has hit.
void ghostHeal(const Projectile& projectile, int dealt, Vector2 position, const Entity& victim);
/// A spell sends a spirit after another creature.
void ghostHurt(const Projectile& projectile, int dealt, Vector2 position, const Entity& victim);
void vampireHeal(const Projectile& projectile, int dealt, Vector2 position, const Entity& victim);

} // namespace sod
