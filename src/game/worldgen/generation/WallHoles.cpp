#include "game/worldgen/generation/WallHoles.h"

#include <unordered_set>

#include "content/ids/WallID.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

/// On equal counts the wall that was met first.
int CommonestOf(const List<int>& walls) {
    return *std::ranges::max_element(walls, {}, [&](int wall) { return std::ranges::count(walls, wall); });
}

bool IsBare(Point cell) {
    return Main::tile(cell.X, cell.Y).wall() == WallID::None && !HoldsBlock(cell.X, cell.Y);
}

/// The bare cells that hang together with one, with the walls around them; nothing if they are many.
List<Point> FindGap(Point start, List<int>& wallsMet) {
    constexpr int kLargest = 40;
    List<Point> gap{start};
    for (int i = 0; i < gap.Count(); i++) {
        for (const Point step : Cells::kSides) {
            const Point side = gap[i] + step;
            if (gap.Count() > kLargest || !InWorld(side.X, side.Y, 1)) {
                return {};
            }
            if (IsBare(side)) {
                if (!gap.Contains(side)) {
                    gap.Add(side);
                }
            } else if (const int wall = Main::tile(side.X, side.Y).wall(); wall != WallID::None) {
                wallsMet.Add(wall);
            }
        }
    }
    return gap;
}

} // namespace

void CloseGapsInCaves(Rectangle area) {
    Cells::ForEach(area.X, area.Y, area.Right() - 1, area.Bottom() - 1, [](int x, int y) {
        // Each gap is looked at from few of its cells.
        if (!InWorld(x, y, 2) || !IsBare({x, y}) || IsBare({x - 1, y}) || IsBare({x, y - 1})) {
            return;
        }
        List<int> wallsMet;
        const List<Point> gap = FindGap({x, y}, wallsMet);
        const int wall = wallsMet.empty() ? WallID::None : CommonestOf(wallsMet);
        if (!Main::wallHouse[wall] && !Main::wallDungeon[wall]) {
            for (const Point cell : gap) {
                Main::tile(cell.X, cell.Y).wall(wall);
            }
        }
    });
}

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
        if (Main::tile(cell.X, cell.Y).active() && !Cells::HasOpenSide(cell.X, cell.Y)) {
            continue;
        }
        for (const Point step : Cells::kSides) {
            if (!visited.contains(cell + step)) {
                queue.push_back(cell + step);
            }
        }
    }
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
