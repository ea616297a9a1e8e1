// Where a placed sprite lies against its hitbox. The baker cuts the sheets to match.
#pragma once

namespace sod {
class Projectile;
}

namespace sod::ProjectileDrawing {

struct Offsets {
    /// From the hitbox's left edge to the picture's.
    int x = 0;
    /// From the picture's top to the hitbox's.
    int originY = 0;
};

Offsets OffsetsOf(const Projectile& projectile);

} // namespace sod::ProjectileDrawing
