#pragma once

#include <cstdint>

namespace sod {

class Texture2D;

/// Where one packed image lies in its atlas.
struct TextureAtlasEntry {
    std::int32_t TextureId = 0;
    /// The page, counted from 0.
    std::int32_t AtlasIndex = 0;
    std::int16_t TextureOffsetX = 0;
    std::int16_t TextureOffsetY = 0;
    /// The size that game code sees.
    std::int16_t TextureWidth = 0;
    std::int16_t TextureHeight = 0;
    /// The frame size of a sheet whose frames were packed one by one, else -1.
    std::int16_t TileWidth = -1;
    std::int16_t TileHeight = -1;
    /// The frames were trimmed to their visible pixels.
    bool TileTrimming = false;
    /// The page holds the image shrunk by this factor.
    std::int16_t TextureScale = 1;
    /// The first of the entry's values in `TileOffsetData`, or -1.
    std::int32_t TileDataOffset = -1;
    /// The texture that wraps this entry, if any.
    Texture2D* AttachedTexture = nullptr;
};

/// The frame records of all sheets: offset x, offset y, packed x, packed y and, when trimmed, packed right and bottom.
namespace TextureAtlasEntryTiles {

/// The packed x of a frame with nothing to draw.
constexpr std::int16_t EmptyTile = -100;

inline Array<std::int16_t, 600'000> TileOffsetData;

} // namespace TextureAtlasEntryTiles
} // namespace sod
