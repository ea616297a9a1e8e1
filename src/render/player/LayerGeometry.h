// The points that the layers of a player are placed by, and the small tests that most of them make.
#pragma once

#include "render/player/PlayerDrawSet.h"

namespace sod {

inline constexpr int kPoseWidth = 40;
inline constexpr int kPoseHeight = 56;
inline constexpr int kJumpPose = 5;

// The legs of the two transformations, which no item gives.
inline constexpr int kWerewolfLegs = 20;
inline constexpr int kMermanLegs = 21;

/// Whether an equipment id is one with a picture, in a table of `count` ids.
constexpr bool IsWorn(int id, int count) {
    return id >= 1 && id < count;
}

bool Rides(const Player& player, int mountType);
/// The row of the body sheets that the player shows.
int BodyPose(const Player& player);
/// The entry of `Main::OffsetsPlayerHeadgear` for the pose; the first one for a pose that it lacks.
Vector2 HeadgearOffset(const Player& player);
/// The way in which the player holds out an item of that type.
float AimAngle(const Player& player, int itemType);
/// How far the walk lifts what is drawn from a sheet without poses.
Vector2 WalkBob(const PlayerDrawSet& set);

/// `Position` on the screen.
Vector2 ScreenCorner(const PlayerDrawSet& set);
/// The middle of the hitbox, on the screen.
Vector2 BoxCenter(const PlayerDrawSet& set);

// The current pose of a sheet of twenty, for each of the parts that fly apart at death.
SpritePlacement OnHead(const PlayerDrawSet& set);
SpritePlacement OnBody(const PlayerDrawSet& set);
SpritePlacement OnLegs(const PlayerDrawSet& set);
/// A cell of a composite sheet on the bobbing torso.
SpritePlacement OnTorso(const PlayerDrawSet& set, Rectangle cell);
/// A frame with its middle at `position`.
SpritePlacement CenteredAt(Vector2 position, Rectangle frame, float rotation);

/// A random shake of little more than a pixel.
Vector2 GlowJitter();
/// The next of the offsets that make a flame flicker, up to `rise` steps high.
Vector2 FlameFlicker(uint64_t& seed, int rise);
/// One of four directions, a quarter turn apart, starting to the right.
Vector2 QuarterTurn(int index);
/// Overlays a piece of the shimmer cloak with glitter, in strips that run the way the player faces.
void AddShimmerStrips(PlayerDrawSet& set, int glowMask, const SpritePlacement& cloak, int shader);
/// With a chance of one in `odds`, a sparkle in a box that is placed from the player's middle.
void MaybeSparkle(PlayerDrawSet& set, int odds, Vector2 offset, Vector2 size, int dye);

} // namespace sod
