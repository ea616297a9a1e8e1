#pragma once

namespace sod::bake::projectiles {

/// What the game says about a type of projectile, in texels.
struct ProjectileFacts {
    int width = 0;
    int height = 0;
    int frames = 1;
    /// How far a placed sprite reaches to the left of the hitbox, and above it.
    int overhang = 0;
    int headroom = 0;
    /// The first item that shoots it; 0 for none.
    int weapon = 0;
    /// Negative for none.
    int glowMask = -1;
    /// It hurts players.
    bool hostile = false;
};

ProjectileFacts FactsOfProjectile(int type);

} // namespace sod::bake::projectiles
