#pragma once

#include "game/entities/Projectile.h"

namespace sod {

/// A projectile that tiles have just stopped, with the moves that its reactions are made of. An axis counts as hit
/// while the velocity differs on it from the one the projectile came with.
struct TileHit {
    Projectile& projectile;
    const Vector2 entry;

    bool HitX() const { return projectile.velocity.X != entry.X; }
    bool HitY() const { return projectile.velocity.Y != entry.Y; }

    // Each turns a hit axis back at that share of its speed, and returns whether it did.
    bool BounceX(float share = 1) const;
    bool BounceY(float share = 1) const;
    /// Only from a fall faster than `leastSpeed`, so that the projectile comes to rest.
    bool BounceUp(float share, float leastSpeed) const;

    void Bounce(float share) const;
    void Reflect() const { Bounce(1); }
    /// Only on the axes on which it came faster than a pixel a step.
    void BounceIfFast(float shareX, float shareY) const;

    /// Covers the rest of the way to the tile.
    void MoveIntoWall() const { projectile.position += projectile.velocity; }
    void DieAtWall() const;
    /// The dust and sound of the tiles in the way.
    void ChipTiles() const;
    /// That, with the sound of digging.
    void Thud() const;
};

/// The reactions of single types. Each returns false for a type that is not its own.
bool ReactAsShot(const TileHit& hit);
bool ReactAsBouncingObject(const TileHit& hit);
/// The reaction of the rest, by their behaviour.
void ReactByStyle(const TileHit& hit, Vector2& wetVelocity);

} // namespace sod
