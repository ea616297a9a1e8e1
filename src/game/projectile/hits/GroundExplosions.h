#pragma once

namespace sod {

class Projectile;

/// Throws up the ground around a boulder, the more the harder it came down. No tile changes.
void MakeBoulderOfEarthExplosion(Projectile& boulder);

} // namespace sod
