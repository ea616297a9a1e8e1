#pragma once

#include "framework/graphics/TextureAtlasEntry.h"

namespace sod {

/// One frame of a sheet whose frames were packed one by one.
struct AtlasTile {
    /// Adding this to a point of the sheet gives the point of the packed image.
    Point shift;
    /// The frame's pixels in the packed image; the far edges are known only for trimmed sheets.
    int left = 0;
    int top = 0;
    int right = 0;
    int bottom = 0;
    bool empty = true;

    /// The frame under a pixel of the sheet; an empty one outside the sheet.
    static AtlasTile At(const TextureAtlasEntry& entry, Vector2 pixel) {
        const int column = ToInt(pixel.X / entry.TileWidth);
        const int row = ToInt(pixel.Y / entry.TileHeight);
        const int columns = Div(entry.TextureWidth + entry.TileWidth - 1, static_cast<int>(entry.TileWidth));
        if (column < 0 || column >= columns || row < 0 || row >= entry.TextureHeight ||
            row * entry.TileHeight >= entry.TextureHeight) {
            return {};
        }
        const auto& data = TextureAtlasEntryTiles::TileOffsetData;
        const int record = entry.TileDataOffset + (row * columns + column) * (entry.TileTrimming ? 6 : 4);
        AtlasTile tile;
        tile.left = data[record + 2];
        tile.top = data[record + 3];
        tile.empty = tile.left == TextureAtlasEntryTiles::EmptyTile;
        tile.shift = {data[record] + tile.left - column * entry.TileWidth,
                      data[record + 1] + tile.top - row * entry.TileHeight};
        if (entry.TileTrimming) {
            tile.right = data[record + 4];
            tile.bottom = data[record + 5];
        }
        return tile;
    }
};

} // namespace sod
