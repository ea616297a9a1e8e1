/*
 * Measures open space by expanding columns up and down from a tile. The spawn checks need enough
 * height in three neighbouring columns. The arena check sends a walker to each side from a common
 * floor, and the walker follows the ground until a column is too low or has no floor near enough.
 */
#include "game/worldgen/toolkit/StrayMethods.h"

#include "game/entities/Dust.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::StrayMethods {

namespace {

struct Span {
    int top = 0;
    int bottom = 0;
};

Span Expand(int x, int y, int up, int down) {
    Span span;
    Collision::ExpandVertically(x, y, span.top, span.bottom, up, down);
    return span;
}

bool HasHeadroom(Vector2 position, int expandUp, int expandDown, int minimum) {
    const Point cell = position.ToTileCoordinates();
    for (int x = cell.X - 1; x <= cell.X + 1; x++) {
        const Span span = Expand(x, cell.Y, expandUp, expandDown);
        // A top of 100 and a bottom of 121 leave 19, enough for the friendly limit of 10 but not
        // for the hostile limit of 20.
        if (span.bottom - span.top - 2 < minimum) {
            return false;
        }
    }
    return true;
}

void MarkSpan(int x, int top, int bottom) {
    Dust::QuickBox(Vector2(x * kTileSize, top * kTileSize), Vector2(x * kTileSize + 16, bottom * kTileSize + 16), 1,
                   Color::Blue, nullptr);
    Dust::QuickDust(x, bottom, Color::Green);
}

} // namespace

bool CanSpawnSandstormHostile(Vector2 position, int expandUp, int expandDown) {
    return HasHeadroom(position, expandUp, expandDown, 20);
}

bool CanSpawnSandstormFriendly(Vector2 position, int expandUp, int expandDown) {
    return HasHeadroom(position, expandUp, expandDown, 10);
}

void CheckArenaScore(Vector2 arenaCenter, Point& xLeftEnd, Point& xRightEnd, int walkerHeightInTiles) {
    constexpr int kReach = 120;
    const Point start = arenaCenter.ToTileCoordinates();
    const Point floor(start.X, Expand(start.X, start.Y, 0, 4).bottom);
    int distance = 0;
    SendWalker(floor, walkerHeightInTiles, -1, distance, xLeftEnd, kReach);
    SendWalker(floor, walkerHeightInTiles, 1, distance, xRightEnd, kReach);
    // A walker reports the column after the last one it passed, so each end is moved back by one.
    xLeftEnd.X++;
    xRightEnd.X--;
}

void SendWalker(Point startFloorPosition, int height, int direction, int& distanceCoveredInTiles,
                Point& lastIteratedFloorSpot, int maxDistance, bool showDebug) {
    int distance = 0;
    int x = startFloorPosition.X;
    // The walker stands in the row above the floor.
    int y = startFloorPosition.Y - 1;
    lastIteratedFloorSpot = {x, y};
    for (int step = 0; step < maxDistance && Abs(distance) < maxDistance; step++) {
        // A rise of up to three tiles is climbed; if the cell is still solid, the checks below
        // decide.
        for (int climbed = 0; climbed < 3 && WorldGen::SolidTile3(x, y); climbed++) {
            y--;
        }
        const Span span = Expand(x, y, height, 2);
        const int top = span.top + 1;
        const int bottom = span.bottom - 1;
        if (showDebug) {
            MarkSpan(x, top, bottom);
        }
        // With no floor right below the span, a second look goes up to 6 further down, so a
        // shallow drop does not stop the walk.
        if (!WorldGen::SolidTile3(x, span.bottom) && !WorldGen::SolidTile3(x, Expand(x, bottom, 0, 6).bottom)) {
            break;
        }
        // Both rows count: height 10 with top 40 and bottom 49 just fits.
        if (bottom - top < height - 1) {
            break;
        }
        distance += direction;
        x += direction;
        // The next column starts from this column's bottom row, which is how the walk follows
        // slopes.
        y = bottom;
        lastIteratedFloorSpot = {x, y};
    }
    distanceCoveredInTiles = Abs(distance);
}

} // namespace sod::StrayMethods
