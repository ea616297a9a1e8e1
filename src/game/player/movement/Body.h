#pragma once

// The small questions that every part of the movement code asks about a player.

#include "base/utils/AnyOf.h"
#include "game/entities/Player.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"

namespace sod::Motion {

/// The column or row of a pixel coordinate.
inline int CellOf(float pixels) {
    return ToInt(pixels / kTileSize);
}

inline void CountDown(int& timer) {
    if (timer > 0) {
        --timer;
    }
}

inline bool OnGround(const Player& player) {
    return player.velocity.Y == 0;
}

inline bool IsAirborne(const Player& player) {
    return !OnGround(player);
}

inline bool IsHooked(const Player& player) {
    return player.grappling[0] >= 0;
}

inline bool Rides(const Player& player, int mountType) {
    return player.mount.Active() && player.mount.Type() == mountType;
}

inline bool Rides(const Player& player, std::initializer_list<int> mountTypes) {
    return player.mount.Active() && IsAnyOf(player.mount.Type(), mountTypes);
}

inline bool RidesCart(const Player& player) {
    return player.mount.Active() && player.mount.Cart();
}

inline bool RidesSlime(const Player& player) {
    return player.mount.Active() && player.mount.IsConsideredASlimeMount();
}

inline bool IsFloating(const Player& player) {
    return player.wet && player.ShouldFloatInWater();
}

/// Merfolk take their form in any liquid but lava, unless a mount other than a slime carries them.
inline bool SwimsAsMerfolk(const Player& player) {
    return player.wet && !player.lavaWet && (!player.mount.Active() || RidesSlime(player));
}

/// `side` is -1 for left and 1 for right.
inline bool Holds(const Player& player, int side) {
    return side < 0 ? player.controlLeft : player.controlRight;
}

inline bool FreshlyPressed(const Player& player, int side) {
    return Holds(player, side) && (side < 0 ? player.releaseLeft : player.releaseRight);
}

/// The way the player moves, or faces when standing.
inline int Heading(const Player& player) {
    return player.velocity.X == 0 ? player.direction : SignOf(player.velocity.X);
}

/// The height of the soles, which are at the top of the box under reversed gravity.
inline float FeetY(const Player& player) {
    return player.gravDir == -1 ? player.position.Y : player.position.Y + player.height;
}

/// The speed along the player's gravity: positive while falling.
inline float FallSpeed(const Player& player) {
    return player.velocity.Y * player.gravDir;
}

inline void SetFallSpeed(Player& player, float speed) {
    player.velocity.Y = speed * player.gravDir;
}

/// The point under the cursor; the view is mirrored for a player who is upside down.
Vector2 CursorInWorld(const Player& player);

/// What has been fallen so far will not count towards fall damage.
inline void RestartFall(Player& player) {
    player.fallStart = CellOf(player.position.Y);
}

} // namespace sod::Motion
