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
            ground = limit;
        } else if (Main::tile(x, y).active()) {
            ground = Min(ground, y);
        }
    }
    return ground;
}

} // namespace

SurfaceMap SurfaceMap::FromArea(int startX, int width) {
    SurfaceMap map;
    map.X = startX;
    for (int x = startX; x < startX + width; x++) {
        map._heights.Add(GroundRow(x));
    }
    const auto [top, bottom] = std::ranges::minmax(map._heights);
    map.Top = top;
    map.Bottom = Min(bottom, ToInt(Main::worldSurface) - 10);
    map.Average = std::accumulate(map._heights.begin(), map._heights.end(), 0.0) / width;
    return map;
}

} // namespace sod
