/*
 * Finds the ground row of each column and sums the rows up as top, bottom and average. Rows count
 * downwards, so the top is the smallest number. The summary needs at least one column.
 */
#include "game/worldgen/biomes/desert/SurfaceMap.h"

#include "content/ids/TileID.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// The first tile under the column's last cloud.
int GroundRow(int x) {
    const int limit = Main::maxTilesY / 2 + 50;
    int ground = limit;
    for (int y = 50; y < limit; y++) {
        if (Cells::Holds(x, y, TileID::Cloud, TileID::RainCloud, TileID::SnowCloud)) {
            // A cloud discards whatever was found above it, so an island's soil is forgotten and
            // the search starts again underneath. A column with no ground below its last cloud
            // gives the limit itself.
            ground = limit;
        } else if (Main::tile(x, y).active()) {
            ground = Min(ground, y);
        }
    }
    return ground;
}

} // namespace

SurfaceMap::SurfaceMap(int startX, List<int> heights) : X(startX), _heights(std::move(heights)) {
    const auto [top, bottom] = std::ranges::minmax(_heights);
    Top = top;
    Bottom = Min(bottom, ToInt(Main::worldSurface) - 10);
    Average = std::accumulate(_heights.begin(), _heights.end(), 0.0) / _heights.Count();
}

SurfaceMap SurfaceMap::FromArea(int startX, int width) {
    List<int> heights;
    for (int x = startX; x < startX + width; x++) {
        heights.Add(GroundRow(x));
    }
    return {startX, std::move(heights)};
}

SurfaceMap SurfaceMap::Part(int startX, int width) const {
    List<int> heights;
    for (int x = startX; x < startX + width; x++) {
        heights.Add((*this)[x]);
    }
    return {startX, std::move(heights)};
}

} // namespace sod
