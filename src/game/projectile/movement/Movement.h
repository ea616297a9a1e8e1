// The stages that move a projectile, in the order in which a pass runs them.
#pragma once

namespace sod {

class Projectile;

bool ShouldUseWindPhysics(const Projectile& projectile);
/// Pushes a light projectile that is out in the open.
void DriftInWind(Projectile& projectile);
/// Sets the liquid flags, splashes and puts fire out. False when the projectile is somewhere that cannot be tested.
[[nodiscard]] bool MeetLiquids(Projectile& projectile);
/// Lifts, turns back or dissolves a projectile that is in shimmer.
void Shimmer(Projectile& projectile);

/// The box that tiles meet. Many sprites are larger than what they need to pass through.
struct TileBox {
    int width = 0;
    int height = 0;
    /// The point of the box, in fractions of its size, that lies on the projectile's centre; by default its middle.
    std::optional<Vector2> anchor{};
};

TileBox TileBoxOf(const Projectile& projectile);
bool FallsThroughPlatforms(const Projectile& projectile);
/// Bounces, stops or kills a projectile whose velocity tiles have just changed from `entryVelocity`. Returns whether
/// it still makes its move.
[[nodiscard]] bool ReactToTileHit(Projectile& projectile, Vector2 entryVelocity, Vector2& wetVelocity);
/// Makes the move, unless the behaviour places the projectile itself.
void UpdatePosition(Projectile& projectile, Vector2 wetVelocity);

} // namespace sod
