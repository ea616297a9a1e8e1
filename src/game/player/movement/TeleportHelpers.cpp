/*
 * Looks for a cell where a teleported player fits, by walking one cell at a time from near the top
 * of the world. RequestMagicConchTeleportPosition steers the walk, asking IsBlocked whether the
 * player's box fits at the cell and TileIsDangerous whether the ground there should be passed by.
 */
#include "game/player/movement/TeleportHelpers.h"
#include "content/ids/WallID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/Collision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::TeleportHelpers {
namespace {

bool IsTaken(int x, int y) {
    return WorldGen::SolidOrSlopedTile(x, y) || Main::tile(x, y).liquid() > 0;
}

bool IsBlocked(const Player& player, int x, int y) {
    // Stands the box in the cell: centred across it, with the bottom edge at the cell's last pixel
    // row, 15 below its top.
    const Vector2 corner(x * kTileSize + 8 - player.width / 2, y * kTileSize + 15 - player.height);
    return IsTaken(x, y) ||
           IsInSolidTilesExtended(corner, player.velocity, player.width, player.height, ToInt(player.gravDir));
}

} // namespace

bool RequestMagicConchTeleportPosition(const Player& player, int crawlOffsetX, int startX, Point& landingPoint) {
    constexpr int kMaxSteps = 4999;
    constexpr int kMaxCrawls = 400;
    constexpr int kWorldMargin = 40;
    landingPoint = {};
    int x = startX;
    int y = 50;
    bool pushingDown = WorldGen::SolidOrSlopedTile(x, y);

    // The two limits make the search end even where it would move up and down between the same
    // cells.
    for (int steps = 0, crawls = 0; steps < kMaxSteps && crawls < kMaxCrawls; steps++) {
        if (IsBlocked(player, x, y)) {
            // A start inside something solid is left downwards. Once a free cell has been found, a
            // blocked one means that the crawl ran into a slope, which is climbed instead.
            y += pushingDown ? 1 : -1;
            continue;
        }
        pushingDown = false;
        if (!IsBlocked(player, x, y + 1) && y < Main::worldSurface) {
            y++;
        } else if (Main::tile(x, y + 1).liquid() > 0 || TileIsDangerous(x, y) || TileIsDangerous(x, y + 1)) {
            x += crawlOffsetX;
            crawls++;
        } else if (y < kWorldMargin) {
            y++;
        } else if (WorldGen::InWorld(x, y, kWorldMargin)) {
            landingPoint = {x, y};
            return true;
        } else {
            break;
        }
    }
    return false;
}

bool IsInSolidTilesExtended(Vector2 testPosition, Vector2 /*playerVelocity*/, int width, int height, int gravDir) {
    if (Collision::LavaCollision(testPosition, width, height) ||
        Collision::AnyHurtingTiles(testPosition, width, height) ||
        Collision::SolidCollision(testPosition, width, height)) {
        return true;
    }
    // One tile's length from each side in turn: a move that comes back shortened has hit
    // something, so the box counts as blocked.
    constexpr Vector2 kApproaches[] = {{16, 0}, {-16, 0}, {0, 16}, {0, -16}};
    return std::ranges::any_of(kApproaches, [&](Vector2 move) {
        return Collision::TileCollision(testPosition - move, move, width, height, false, false, gravDir) != move;
    });
}

bool TileIsDangerous(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const bool locked = (tile.wall() == WallID::LihzahrdBrickUnsafe && !NPC::downedPlantBoss) ||
                        (Main::wallDungeon[tile.wall()] && !NPC::downedBoss3);
    return (tile.liquid() > 0 && tile.lava()) || (locked && y > Main::worldSurface);
}

} // namespace sod::TeleportHelpers
