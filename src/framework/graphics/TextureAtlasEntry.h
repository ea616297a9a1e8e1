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

    /// Reads one record of an index file.
    static TextureAtlasEntry Load(BinaryReader& reader, int version);
    /// Reads what follows the id into this entry, and has the attached texture pick up its new page.
    void LoadData(BinaryReader& reader, int version);
    void Save(BinaryWriter& writer) const;
    bool HasTiles() const { return TileWidth != -1 && TileHeight != -1; }
};

/// The frame records of all sheets: offset x, offset y, packed x, packed y and, when trimmed, packed right and bottom.
namespace TextureAtlasEntryTiles {

/// The packed x of a frame with nothing to draw.
constexpr std::int16_t EmptyTile = -100;

inline Array<std::int16_t, 600'000> TileOffsetData;
/// The next free index.
inline int TileDataOffset = 0;

int CalculateFrameCount(const TextureAtlasEntry& entry);
/// Gives the entry room for trimmed frames, so that it fits whichever form a later index has.
void ReserveData(TextureAtlasEntry& entry);
void LoadTileData(const TextureAtlasEntry& entry, BinaryReader& reader);
void SaveTileData(const TextureAtlasEntry& entry, BinaryWriter& writer);
void Reset();

} // namespace TextureAtlasEntryTiles
} // namespace sod
