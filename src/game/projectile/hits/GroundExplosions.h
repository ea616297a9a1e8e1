#pragma once

namespace sod {

class Dust;
class Projectile;

/// A fleck of the tile at (x, y) that flies up, the faster the greater `lift`.
Dust& ThrowUpTileDust(int x, int y, float lift);

/// Throws up the ground around a boulder, the more the harder it came down. No tile changes.
void MakeBoulderOfEarthExplosion(Projectile& boulder);

/// Rings of green sparks that rise from a slam, the higher when it has shaken no ground.
void CreateImpactExplosion2_SleepyOctopod(const Projectile& projectile, Vector2 explosionOrigin, bool causedShockwaves);

} // namespace sod
