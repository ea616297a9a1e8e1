/*
 * Finds a place near a home where no player can see a newcomer appear, and puts the newcomer
 * there. FindArrivalSpot walks outwards column by column, and each column is judged by its first
 * solid ground, the room above it and IsInSight. Arrive then takes the chosen spot and the home,
 * creates the resident and announces it.
 */
#include "game/npc/town/Arrival.h"

#include "content/ids/Limits.h"
#include "content/localization/NetworkText.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kLastRing = 499;
constexpr int kEdge = 10;

bool HasHeadroom(Point ground, bool onDryLandOnly) {
    // The flag sits in the loop condition, so liquid is looked for only when dry land is asked
    // for.
    for (int y = ground.Y - 3; onDryLandOnly && y < ground.Y; y++) {
        if (Main::tile(ground.X, y).liquid() > 0) {
            return false;
        }
    }
    return !Collision::SolidTiles(ground.X - 1, ground.X + 1, ground.Y - 3, ground.Y - 1);
}

/// Looks at the first ground from the top of a column.
std::optional<Point> FindHiddenGround(int column, int top, double bottom, bool onDryLandOnly) {
    if (column <= kEdge || column >= Main::maxTilesX - kEdge) {
        return {};
    }
    for (int y = top; y < bottom; y++) {
        const Tile tile = Main::tile(column, y);
        if (tile.nactive() && Main::tileSolid[tile.type()]) {
            // The first solid tile settles the column: if it is cramped or in sight, nothing
            // deeper is tried.
            const Point ground(column, y);
            return HasHeadroom(ground, onDryLandOnly) && !IsInSight(ground) ? std::optional(ground) : std::nullopt;
        }
    }
    return {};
}

} // namespace

bool IsInSight(Vector2 center) {
    const int width = NPC::sWidth + 2 * NPC::safeRangeX;
    const int height = NPC::sHeight + 2 * NPC::safeRangeY;
    const Rectangle view(ToInt(center.X) - width / 2, ToInt(center.Y) - height / 2, width, height);
    for (int slot = 0; slot < 255; slot++) {
        const Player& player = Main::player[slot];
        if (player.active && player.Hitbox().Intersects(view)) {
            return true;
        }
    }
    return false;
}

bool IsInSight(Point cell) {
    return IsInSight(cell.ToWorldCoordinates(8, 8));
}

// Rings widen the columns and the rows together, right side first. With the home at column 1000,
// two columns per ring and ring 3, columns 1006 and 994 are searched from three rows above the
// home to two below, never reaching worldSurface. If all rings fail, the home is returned without
// a sight test.
Point FindArrivalSpot(Point home, const SpreadingSearch& search) {
    for (int ring = search.firstRing; ring <= kLastRing; ring++) {
        const int top = Max(home.Y - ring, kEdge);
        const double bottom = Min(Main::worldSurface, ToDouble(home.Y + ring));
        for (const int side : {1, -1}) {
            const int column = home.X + side * ring * search.columnsPerRing;
            if (const auto ground = FindHiddenGround(column, top, bottom, search.onDryLandOnly)) {
                return *ground;
            }
        }
    }
    return home;
}

NPC* Arrive(int npcType, Point spot, Point home) {
    const int slot = NPC::NewNPC(NPC::GetSpawnSourceForTownSpawn(), spot.X * kTileSize, spot.Y * kTileSize, npcType, 1);
    if (slot >= Main::maxNPCs) {
        return nullptr;
    }
    NPC& npc = Main::npc[slot];
    npc.homeTileX = home.X;
    npc.homeTileY = home.Y;
    // Straight above or below the home there is no side to face, so the direction is left alone.
    if (spot.X != home.X) {
        npc.direction = spot.X < home.X ? 1 : -1;
    }
    npc.netUpdate = true;
    Main::Announce(NetworkText::FromKey("Announcement.HasArrived", npc.GetFullNetName()), kTownAnnouncement);
    return &npc;
}

} // namespace sod
