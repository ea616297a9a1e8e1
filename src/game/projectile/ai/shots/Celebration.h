#pragma once

namespace sod {

class Projectile;

/// The firework into which a celebration rocket's variant bursts. It hurts nobody.
void AI_147_Explosion(Projectile& rocket);

} // namespace sod
