// A coil of rope unrolls downwards from where it strikes.

#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TileProperties.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// Flies a thrown coil and, where it strikes, turns it into as many as ten tiles of hanging rope.
// Flight and spin run on each machine, but only the owner's looks for an impact, edits the tiles,
// reports those edits and kills the coil. If the coil strikes at a rope, the start is first moved
// down past that rope's end, so that the new one lengthens it.
int RopeOf(const Projectile& coil) {
    switch (coil.type) {
    case ProjectileID::VineRopeCoil:
        return TileID::VineRope;
    case ProjectileID::SilkRopeCoil:
        return TileID::SilkRope;
    case ProjectileID::WebRopeCoil:
        return TileID::WebRope;
    default:
        return TileID::Rope;
    }
}

bool GivesWay(int tileType) {
    return Main::tileCut[tileType] || tileType == TileID::Stalactite;
}

bool LetsThrough(int tileType) {
    return tileType == TileID::MinecartTrack || TileID::Sets::Platforms[tileType];
}

/// Hangs past a platform or track and the ground below it, but not past two platforms.
void Unroll(Projectile& coil, int x, int y) {
    // Counts the tiles placed, in the projectile's own ai[1].
    float& length = coil.ai[1];
    const int rope = RopeOf(coil);
    bool passes = false;
    // Only a placed tile uses up rope; cells that are passed through cost nothing.
    for (int left = 10; left > 0; y++) {
        const Tile cell = Main::tile(x, y);
        if (cell.active() && LetsThrough(cell.type())) {
            // A first platform opens the way and a second directly below closes it again. With a
            // platform in row 50 and stone in 51 and 52, the rope starts in 53; with platforms in
            // 50 and 51 it ends at 51.
            passes = !passes;
        } else if (cell.active() && GivesWay(cell.type())) {
            WorldGen::KillTile(x, y);
            SendTileEdit(TileEdit::KillTile, x, y);
            passes = false;
        }
        if (cell.active()) {
            if (!passes) {
                return;
            }
            continue;
        }

        WorldGen::PlaceTile(x, y, rope);
        SendTileEdit(TileEdit::PlaceTile, x, y, rope);
        length++;
        passes = false;
        left--;
    }
}

/// The movement that ends at what it strikes, or nothing while its way is free.
std::optional<Vector2> FindImpact(Projectile& coil) {
    // A collision shortens the movement, so any difference from the velocity means a strike.
    const Vector2 free = Collision::TileCollision(coil.position, coil.velocity, coil.width, coil.height, true, true);
    if (free != coil.velocity) {
        return free;
    }
    const auto [x, y] = (coil.Center() + coil.velocity).ToTileCoordinates();
    const Tile ahead = Main::tile(x, y);
    if (!ahead.active() || !ahead.bottomSlope()) {
        return {};
    }
    // Puts the coil just under the sloped tile, so that the rope hangs from its underside. For
    // tile (10, 20) this is (168, 344), 8 pixels below the tile's lower edge at 336.
    coil.position = Vector2(16 * x + 8, 16 * y + 24);
    return free;
}

} // namespace

void AI_035(Projectile& projectile) {
    float& age = projectile.ai[0];
    // The first 30 steps are flown straight; drag and gravity begin with the 31st.
    if (++age > 30) {
        projectile.velocity.X *= 0.985f;
        projectile.velocity.Y += 0.2f;
        LimitFallSpeed(projectile, 14);
    }
    projectile.rotation += ManhattanLength(projectile.velocity) * ToFloat(projectile.direction) * 0.02f;
    if (!IsOwnedHere(projectile)) {
        return;
    }

    if (const std::optional<Vector2> lastMove = FindImpact(projectile)) {
        // Taken before the last movement is added, so the rope starts in the cell the coil was in
        // and not in the one it ran into.
        auto [x, y] = projectile.Center().ToTileCoordinates();
        projectile.position += *lastMove;
        while (WorldGen::IsRope(x, y)) {
            y++;
        }
        Unroll(projectile, x, y);
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
