/*
 * Answers the questions that need the world's tiles, surface line or clock, by passing boxes and
 * centres to `Collision` or comparing a height with the surface, and keeps no state of its own.
 */
#include "game/npc/ai/Senses.h"

#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/tiles/Tile.h"

namespace sod::inline behaviour {

bool IsInsideTiles(const NPC& npc) {
    return Collision::SolidCollision(npc.position, npc.width, npc.height);
}

// Y grows downward, so a larger Y is deeper. `worldSurface` counts tiles and has to be multiplied
// by the tile size before it meets a pixel position.
bool IsBelowSurface(Vector2 position) {
    return ToDouble(position.Y) > Main::worldSurface * kTileSize;
}

bool IsInDaylight(const NPC& npc) {
    return Main::IsItDay() && ToDouble(npc.position.Y) < Main::worldSurface * kTileSize;
}

bool SeesTarget(const NPC& npc) {
    return Collision::CanHit(npc, npc.TargetPlayer());
}

bool SeesTargetCenter(const NPC& npc, int size) {
    return Collision::CanHit(npc.Center(), size, size, npc.TargetPlayer().Center(), size, size);
}

bool HasLineToTarget(const NPC& npc) {
    return Collision::CanHitLine(npc.Center(), 0, 0, npc.TargetPlayer().Center(), 0, 0);
}

} // namespace sod::inline behaviour
