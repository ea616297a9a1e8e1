/*
 * Finds small gaps in background walls and closes them with a wall that borders them. The area
 * version runs the column version for each x, which scans downwards and starts a flood fill below
 * each wall edge. The flood only collects cells, so a gap that proves too large is left unchanged.
 */
#include "game/worldgen/generation/WallHoles.h"

#include <unordered_set>

#include "content/ids/WallID.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

/// On equal counts the wall that was met first.
int CommonestOf(const List<int>& walls) {
    // The list must not be empty, since the result of `max_element` is dereferenced.
    return *std::ranges::max_element(walls, {}, [&](int wall) { return std::ranges::count(walls, wall); });
}

} // namespace

void FillWallHolesInArea(Rectangle worldCoordsArea) {
    for (int x = Max(worldCoordsArea.X, 0); x < Min(worldCoordsArea.Right(), Main::maxTilesX); x++) {
        FillWallHolesInColumn(x, worldCoordsArea.Y, worldCoordsArea.Bottom());
    }
}

int FillWallHolesInColumn(int x, int startY, int endY) {
    x = Clamp(x, 2, Main::maxTilesX - 3);
    int filled = 0;
    bool underWall = false;
    for (int y = Max(startY, 2); y < Min(endY, Main::maxTilesY - 2); y++) {
        const bool walled = Main::tile(x, y).wall() != WallID::None;
        // Only the first bare cell under a wall starts a fill, so a gap that was refused is not
        // tried again on each row.
        if (underWall && !walled) {
            filled += FillWallHolesInSpot(x, y, 150);
        }
        underWall = walled;
    }
    return filled;
}

int FillWallHolesInSpot(int originX, int originY, int maxWallsThreshold) {
    if (!InWorld(originX, originY, 2)) {
        return 0;
    }
    std::unordered_set<Point> visited;
    List<Point> hole;
    List<int> wallsMet;
    for (std::deque<Point> queue{{originX, originY}}; !queue.empty(); queue.pop_front()) {
        const Point cell = queue.front();
        // Bordering walled cells count towards the limit as well: a gap of one cell between four
        // walls already uses five.
        if (std::ssize(visited) >= maxWallsThreshold) {
            return 0;
        }
        if (!InWorld(cell.X, cell.Y, 1) || !visited.insert(cell).second) {
            continue;
        }
        if (const int wall = Main::tile(cell.X, cell.Y).wall(); wall != WallID::None) {
            wallsMet.Add(wall);
            continue;
        }
        hole.Add(cell);
        // A tile with no open side gets a wall itself, but the flood does not spread through it.
        if (Main::tile(cell.X, cell.Y).active() && !Cells::HasOpenSide(cell.X, cell.Y)) {
            continue;
        }
        for (const Point step : Cells::kSides) {
            if (!visited.contains(cell + step)) {
                queue.push_back(cell + step);
            }
        }
    }
    // Only the origin was visited: it either had a wall already or is a tile with no open side.
    if (visited.size() == 1) {
        return 0;
    }
    const int wall = wallsMet.empty() ? WallID::DirtUnsafe : CommonestOf(wallsMet);
    for (const Point cell : hole) {
        Main::tile(cell.X, cell.Y).wall(wall);
    }
    return 1;
}

} // namespace sod::WorldGen
