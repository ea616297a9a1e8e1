// Flying toward a velocity, finding a place to teleport to, and clinging to walls.
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kFarthestTeleport = 2000;
constexpr int kTeleportAttempts = 100;
constexpr auto kDungeonCasters =
    TypeSet({NPCID::DarkCaster, NPCID::RaggedCaster, NPCID::RaggedCasterOpenCoat, NPCID::Necromancer,
             NPCID::NecromancerArmored, NPCID::DiabolistRed, NPCID::DiabolistWhite});

/// Dungeon casters keep to the dungeon, unless its guardian is awake. Nobody else lands in lava.
bool MayAppearIn(const NPC& npc, Tile cell) {
    if (kDungeonCasters[npc.type] && !Main::wallDungeon[cell.wall()]) {
        return NPC::AnyNPCs(NPCID::SkeletronHead);
    }
    return !cell.lava();
}

/// Whether a player is near the cell, or will be within a third of a second.
bool PlayerIsNear(int x, int y, int tiles) {
    Rectangle zone{x * kTileSize, y * kTileSize, 16, 16};
    zone.Inflate(tiles * kTileSize, tiles * kTileSize);
    for (int slot = 0; slot <= Main::maxPlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (!IsAlive(player)) {
            continue;
        }
        Rectangle ahead = player.Hitbox();
        // The box spans where the player is now and where 20 ticks of this velocity would bring
        // them, so someone passing across the zone counts too.
        ahead.Offset((player.velocity * 20).ToPoint());
        if (Rectangle::Union(player.Hitbox(), ahead).Intersects(zone)) {
            return true;
        }
    }
    return false;
}

} // namespace

void NPC::SimpleFlyMovement(Vector2 desiredVelocity, float moveSpeed) {
    // Reversing is twice as quick as speeding up. The result swings about the wish by up to a step.
    Accelerate(velocity, desiredVelocity, moveSpeed, moveSpeed);
}

// Each attempt draws a cell in a square about the target and walks down from it to the first spot
// that fits. chosenTile is a cell, not a pixel position, and keeps its old value when this returns
// false.
bool NPC::AI_AttemptToFindTeleportSpot(Vector2& chosenTile, int targetTileX, int targetTileY, int rangeFromTargetTile,
                                       int telefragPreventionDistanceInTiles, int solidTileCheckFluff,
                                       bool solidTileCheckCentered, bool teleportInAir) {
    const Point here = CenterTile(*this);
    // The distance counts columns plus rows, not the straight line. The limit is 125 cells in all,
    // so 70 across and 60 down is too far.
    if (16 * (Abs(here.X - targetTileX) + Abs(here.Y - targetTileY)) > kFarthestTeleport) {
        return false;
    }

    const int fluff = solidTileCheckFluff;
    const auto isSpot = [&](int x, int y) {
        const bool isOwnPlace = Abs(x - here.X) <= 1 && Abs(y - here.Y) <= 1;
        // The cell at y is the ground and the NPC stands above it, so the wall and the lava are
        // looked up one row higher.
        if (isOwnPlace || (!teleportInAir && !IsSolidCell(x, y)) || !MayAppearIn(*this, Main::tile(x, y - 1))) {
            return false;
        }
        // Centred, the clear area surrounds the cell itself. Otherwise it ends right above the
        // ground: with a fluff of 1 it is three columns wide and covers the rows from y - 4 to y -
        // 1.
        return solidTileCheckCentered ? !Collision::SolidTiles(x - fluff, x + fluff, y - fluff, y + fluff)
                                      : !Collision::SolidTiles(x - fluff, x + fluff, y - fluff - 3, y - 1);
    };

    const int lowestRow = targetTileY + rangeFromTargetTile;
    for (int attempt = 0; attempt < kTeleportAttempts; ++attempt) {
        const int x = RandomBetween(targetTileX - rangeFromTargetTile, targetTileX + rangeFromTargetTile);
        int y = RandomBetween(targetTileY - rangeFromTargetTile, lowestRow);
        // Reaching the lowest row means failure, so that row is never chosen, and an attempt that
        // starts there is lost.
        while (y < lowestRow && !isSpot(x, y)) {
            ++y;
        }
        if (y < lowestRow && !PlayerIsNear(x, y, telefragPreventionDistanceInTiles)) {
            chosenTile = {x, y};
            return true;
        }
    }
    return false;
}

bool NPC::NPCCanStickToWalls() const {
    const Point center = CenterTile(*this);
    int walls = 0;
    for (int x = center.X - 1; x <= center.X + 1; ++x) {
        for (int y = center.Y - 1; y <= center.Y + 1; ++y) {
            const Tile tile = Main::tile(x, y);
            // A solid block hides the wall behind it, but a platform leaves it free to cling to.
            const bool covered = tile.active() && Main::tileSolid[tile.type()] && !TileID::Sets::Platforms[tile.type()];
            if (tile.wall() != WallID::None && !covered) {
                ++walls;
            }
        }
    }
    // At least five of the nine cells around the centre must offer a wall.
    return walls > 4;
}

} // namespace sod
