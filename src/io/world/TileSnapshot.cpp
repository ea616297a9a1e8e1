/*
 * Copies the tile store when constructed, so that later reads see the world as it stood then.
 * ReadStrip hands that copy out in strips of columns, turning the store's row order into column
 * order.
 */
#include "io/world/TileSnapshot.h"

#include "game/state/WorldSize.h"
#include "world/tiles/TileData.h"

namespace sod {

TileSnapshot::TileSnapshot()
    : Width(Main::maxTilesX), Height(Main::maxTilesY), _storeWidth(TileData::Width()), _storeHeight(TileData::Height()),
      _definitions(TileData::TileBufferSize) {
    if (!TileData::ConfirmWidthHeight(Width, Height)) {
        Log::Warning("width height problem in SaveWorldTiles()");
    }
    const int cells = _storeWidth * _storeHeight;
    _lookup.assign(TileData::TileLookup, TileData::TileLookup + cells);
    _walls.assign(TileData::TileWall, TileData::TileWall + cells);
    _liquids.assign(TileData::TileLiquid, TileData::TileLiquid + cells);
    for (int id = 0; id < TileData::TileBufferSize; ++id) {
        _definitions[id] = {TileData::TileType[id],    static_cast<std::uint16_t>(TileData::TileSHeader[id]),
                            TileData::TileFrameX[id],  TileData::TileFrameY[id],
                            TileData::TileBHeader[id], TileData::TileBHeader3[id]};
    }
}

void TileSnapshot::ReadStrip(int firstX, List<Cell>& strip) const {
    strip.Resize(kStripWidth * Height);
    const int columns = Min(kStripWidth, _storeWidth - firstX);
    const int rows = Min(Height, _storeHeight);
    if (columns < kStripWidth || rows < Height) {
        // Blanks the cells that the store does not reach. If `firstX` lies past its right edge,
        // `columns` is not positive and the whole strip stays blank.
        strip.Fill({});
    }
    for (int y = 0; y < rows; ++y) {
        const int rowStart = firstX + y * _storeWidth;
        // Stepping by `Height` puts each column in one run: with a height of 1200, column 2, row 5
        // lands at 2 * 1200 + 5 = 2405.
        Cell* target = strip.data() + y;
        for (int index = rowStart; index < rowStart + columns; ++index, target += Height) {
            *target = {_lookup[index], _walls[index], _liquids[index]};
        }
    }
}

} // namespace sod
