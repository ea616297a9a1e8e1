// What a behaviour asks about its target and its surroundings.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::inline behaviour {

using WorldGen::IsSolidCell;

inline bool IsAlive(const Player& player) {
    return player.active && !player.dead && !player.ghost;
}

/// Standing on something, or at the very top of a jump.
inline bool IsOnGround(const NPC& npc) {
    return npc.velocity.Y == 0;
}

/// Whether any part of its box is in a solid tile.
bool IsInsideTiles(const NPC& npc);

bool IsBelowSurface(Vector2 position);

/// Above the surface line by day.
bool IsInDaylight(const NPC& npc);

/// The centre without the rounding of odd sizes that `Center` has.
inline Vector2 ExactCenter(const Entity& entity) {
    return entity.position + entity.Size() * 0.5f;
}

inline Point CenterTile(const Entity& entity) {
    return {ToInt(entity.Center().X) / kTileSize, ToInt(entity.Center().Y) / kTileSize};
}

/// From the creature's centre to that of the targeted player.
inline Vector2 ToTarget(const NPC& npc) {
    return npc.TargetPlayer().Center() - npc.Center();
}

inline float TargetDistance(const NPC& npc) {
    return ToTarget(npc).Length();
}

/// Whether the targeted player is on the side that the creature is heading for.
inline bool TargetIsAhead(const NPC& npc) {
    return ToTarget(npc).X * npc.direction > 0;
}

/// Line of sight from box to box.
bool SeesTarget(const NPC& npc);

/// Line of sight between boxes of `size` pixels at the two centres.
bool SeesTargetCenter(const NPC& npc, int size = 1);

/// The stricter test for a straight shot from centre to centre.
bool HasLineToTarget(const NPC& npc);

} // namespace sod::inline behaviour
