// The world map shows only what has been seen lit; this is where it learns of it.
#include "content/ids/AllWalls.h"
#include "content/ids/TileID.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/LightWork.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TileData.h"

namespace sod {
namespace {

// ExportToMiniMap cuts the lit area down to the cells that may be shown, publishes its bounds and
// runs ExportTile over each of them, split among workers where that is possible. ExportTile turns
// the light's colour into one brightness, lets LookOf find what the cell shows and writes to the
// map only if something changed. Light on the map only grows here, so a place once seen stays
// visible after it goes dark.
constexpr int kEdge = WorldMap::BlackEdgeWidth;
/// Liquid up to this amount lets the wall behind it show.
constexpr int kShallowLiquid = 32;

struct MapLook {
    int index = 0;
    int paint = 0;
};

/// The first of tile, liquid, wall and background that has a colour on the map. The open sky is always fully lit.
MapLook LookOf(int x, int y, Tile tile, Rectangle scanRegion, int& light) {
    int paint = 0;
    int option = 0;
    // Cobwebs are drawn as a chequerboard.
    if (const int type = tile.type(); tile.active() && (type != TileID::Cobweb || (x + y) % 2 != 0)) {
        const int entry = MapHelper::tileLookup[type];
        if (type == TileID::Trees) {
            option = WorldGen::IsThisAMushroomTree(x, y) ? 1 : 0;
            paint = tile.color();
        } else if (entry != 0) {
            // This form needs no column and reads no neighbouring ground.
            MapHelper::GetTileBaseOption(y, type, tile.frameX(), tile.frameY(), option);
            paint = type == TileID::RainbowBrick ? 0 : tile.color();
        }
        if (entry != 0) {
            return {entry + option, paint};
        }
    }
    if (tile.liquid() > kShallowLiquid) {
        return {MapHelper::liquidPosition + tile.liquidType(), paint};
    }
    if (const int wall = tile.wall(); wall != WallID::None && wall < WallID::Count) {
        // Paint and option are set before the lookup, so both carry on to the background when the
        // wall has no entry.
        paint = MapHelper::IgnoresPaint(wall) ? 0 : tile.wallColor();
        option = wall == WallID::Planked ? x % 2 : 0;
        if (const int entry = MapHelper::wallLookup[wall]; entry != 0) {
            return {entry + option, paint};
        }
    }

    if (y < Main::worldSurface) {
        // The caller's light is changed through the reference, so ExportTile then compares and
        // stores the full value.
        light = 255;
        return {MapHelper::skyPosition + ToInt(y / Main::worldSurface * 255) % 256 + option};
    }
    if (y < Main::UnderworldLayer()) {
        const int firstShade = y < Main::rockLayer ? MapHelper::dirtPosition : MapHelper::rockPosition;
        return {firstShade + MapHelper::SnowShade(x, y, scanRegion) + option};
    }
    return {MapHelper::hellPosition + option, paint};
}

void ExportTile(int x, int y, Vector3 color, Rectangle scanRegion, ChunkHold& chunk) {
    // The strongest channel counts, capped at 1: a colour of 0.2, 0.6, 0.4 gives 0.6 * 255 = 153.
    int light = ToInt(Min(Max(color.X, Max(color.Y, color.Z)), 1.0f) * 255);
    MapTile& seen = Main::Map().GetChunkTile(x, y, chunk);
    const Tile tile = Main::tile(x, y);
    // A dark cell that was never seen stays unknown. One seen before goes on, because its look may
    // have changed in the dark.
    if ((light == 0 && seen.Light == 0) || !TileData::HasBeenLoaded(tile._tileOffset)) {
        return;
    }
    const MapLook look = LookOf(x, y, tile, scanRegion, light);
    // Without this test each pass would mark unchanged cells for drawing and their chunks as
    // dirty.
    if (light > seen.Light || look.index != seen.Type || look.paint != seen.Color()) {
        // A cell remembered at 200 and now lit at 90 keeps 200.
        seen.Light = ToByte(Max(light, int{seen.Light}));
        seen.Type = static_cast<std::uint16_t>(look.index);
        seen.SetColor(look.paint);
        seen.SetIsChanged(true);
        chunk->dirty = true;
    }
}

} // namespace

void ExportToMiniMap(const LightMap& light, Rectangle litArea, Rectangle scanRegion, bool threaded) {
    if (!Main::mapEnabled() || !Main::mapReady() || litArea.Width < 1 || litArea.Height < 1) {
        return;
    }
    Rectangle inner = litArea;
    inner.Inflate(-AREA_PADDING, -AREA_PADDING);
    // The width is short by two edges because the rectangle already starts one edge in; this keeps
    // the border free on both sides.
    const Rectangle area =
        Rectangle::Intersect(inner, {kEdge, kEdge, Main::maxTilesX - 2 * kEdge, Main::maxTilesY - 2 * kEdge});
    Main::mapMinX() = area.Left();
    Main::mapMinY() = area.Top();
    Main::mapMaxX() = area.Right();
    Main::mapMaxY() = area.Bottom();

    const auto exportRange = [&](int left, int top, int right, int bottom) {
        // Each call has a hold of its own, so workers do not share one.
        ChunkHold chunk;
        for (int x = left; x < right; ++x) {
            for (int y = top; y < bottom; ++y) {
                // The light map counts from the corner of litArea, not from the trimmed area.
                ExportTile(x, y, light(x - litArea.X, y - litArea.Y), scanRegion, chunk);
            }
        }
    };
    // Beyond the scanned region a tile's look depends on its neighbours on the map, which others would be writing.
    if (threaded && scanRegion.Contains(area)) {
        // Ranges stop before their right and bottom end, so the middle belongs to one side only:
        // 40 to 101 splits at 70 into 40 to 69 and 70 to 100.
        const Array<int, 3> columns{area.Left(), (area.Left() + area.Right()) / 2, area.Right()};
        const Array<int, 3> rows{area.Top(), (area.Top() + area.Bottom()) / 2, area.Bottom()};
        ShareAmongWorkers([&](int part) {
            // Parts 0 to 3 are the quarters: the remainder picks the column and the quotient the
            // row, so part 2 is the lower left.
            exportRange(columns[part % 2], rows[part / 2], columns[part % 2 + 1], rows[part / 2 + 1]);
        });
    } else {
        exportRange(area.Left(), area.Top(), area.Right(), area.Bottom());
    }
    Main::updateMap() = true;
}

} // namespace sod
