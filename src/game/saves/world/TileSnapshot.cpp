#include "game/saves/world/TileSnapshot.h"

#include "game/state/WorldSize.h"
#include "game/world/tiles/TileData.h"
#include "game/worldgen/WorldGenFlags.h"

namespace sod {

template <typename T>
TileSnapshot::Layer<T>::Layer(const T* source) : cells(source) {
    if (!WorldGen::generatingWorld) {
        copy.assign(source, source + TileData::Width() * TileData::Height());
        cells = copy.data();
    }
}

TileSnapshot::TileSnapshot()
    : Width(Main::maxTilesX), Height(Main::maxTilesY), _storeWidth(TileData::Width()), _storeHeight(TileData::Height()),
      _definitions(TileData::TileBufferSize), _lookup(TileData::TileLookup), _walls(TileData::TileWall),
      _liquids(TileData::TileLiquid) {
    if (!TileData::ConfirmWidthHeight(Width, Height)) {
        Log::Warning("width height problem in SaveWorldTiles()");
    }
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
        strip.Fill({});
    }
    // A few rows at a time, so that each column is written in whole cache lines.
    constexpr int kRowsAtOnce = 16;
    const std::uint32_t* const lookup = _lookup.cells;
    const std::uint16_t* const walls = _walls.cells;
    const std::uint8_t* const liquids = _liquids.cells;
    const int stride = _storeWidth;
    for (int firstY = 0; firstY < rows; firstY += kRowsAtOnce) {
        const int count = Min(kRowsAtOnce, rows - firstY);
        for (int column = 0; column < columns; ++column) {
            Cell* const target = strip.data() + column * Height + firstY;
            for (int row = 0, index = firstX + column + firstY * stride; row < count; ++row, index += stride) {
                target[row] = {lookup[index], walls[index], liquids[index]};
            }
        }
    }
}

} // namespace sod
