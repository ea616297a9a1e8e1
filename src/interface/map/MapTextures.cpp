/*
 * Keeps a grid of 256 by 256 textures in step with the map's tiles. DrawToMap makes sure the grid
 * is large enough, wipes it if asked, writes texels for changed cells and then sends the touched
 * textures to the device. Writing a texel only marks its texture, so nothing becomes visible until
 * ApplyMap runs. Changed flags on the tiles say what is left to do, and drawing a cell clears its
 * flag. The sliced variant redraws one section whatever the flags say, a block with each call.
 */
#include "interface/map/MapTextures.h"

#include "content/ids/WorldInteractionIDs.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RenderState.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

constexpr int kSide = MapTextures::MapTextureDimensions;
constexpr int kSectionWidth = 200;
constexpr int kSectionHeight = 150;

int TexturesAcross(int cells) {
    // Rounds up, so 4200 cells take 17 textures.
    return (cells + kSide - 1) / kSide;
}

/// Green keeps five bits like the others, so that greys stay grey.
std::uint16_t TexelColor(Color color) {
    // Red fills bits 11 to 15, green 6 to 10 and blue 0 to 4; bit 5, green's lowest, stays 0.
    // White becomes 0xFFDF.
    return ToUShort((color.R >> 3) << 11 | (color.G >> 3) << 6 | color.B >> 3);
}

Color LitColor(const MapTile& tile) {
    // Works on a copy, so that the full light for this paint is never stored in the map.
    MapTile seen = tile;
    if (tile.Color() == PaintID::IlluminantPaint) {
        seen.Light = 255;
    }
    return MapHelper::GetMapTileXnaColor(seen);
}

/// Neighbours mostly look alike, so this works a colour out only when it changes.
class TexelPainter {
public:
    std::uint16_t operator()(const MapTile& tile) {
        if (!tile.Equals(_last)) {
            _last = tile;
            _texel = TexelColor(LitColor(tile));
        }
        return _texel;
    }

private:
    MapTile _last;
    std::uint16_t _texel = 0;
};

void MarkDrawn(MapTile& tile, const ChunkHold& chunk) {
    tile.SetIsChanged(false);
    // The flag is part of the chunk's own tiles, so clearing it changes the chunk. The hold must
    // be the one the tile was fetched with.
    chunk->dirty = true;
}

int NextChunkLine(int cell) {
    // A cell that is already on a line gives the next one, so the caller moves on with each step.
    return (cell / WorldMapChunk::MapChunkSize + 1) * WorldMapChunk::MapChunkSize;
}

} // namespace

Texture2D* MapTextures::At(int column, int row) const {
    const std::size_t index = std::size_t(column) + std::size_t(row) * std::size_t(activeX);
    return index < _grid.size() ? _grid[index].mapTarget.get() : nullptr;
}

void MapTextures::InitialiseTargets() {
    activeX = TexturesAcross(Main::maxTilesX);
    activeY = TexturesAcross(Main::maxTilesY);
    // The grid only grows. After a change to a smaller world the surplus textures stay, and
    // activeX gives the others new places.
    while (std::ssize(_grid) < activeX * activeY) {
        engine::TexturePtr texels = engine::Texture::Create(kSide, kSide, engine::TextureFormat::Rgb565);
        _grid.push_back({std::make_shared<Texture2D>(texels), texels});
    }
}

void MapTextures::ClearMap() {
    for (Entry& entry : _grid) {
        std::ranges::fill(entry.texels->RawData(), std::uint8_t{0});
        entry.mapDirty = true;
    }
    Main::clearMap() = false;
}

void MapTextures::ApplyMap() {
    for (Entry& entry : _grid) {
        if (std::exchange(entry.mapDirty, false)) {
            entry.texels->Apply();
        }
    }
}

std::uint16_t& MapTextures::TexelOf(int x, int y) {
    Entry& entry = _grid[x / kSide + y / kSide * activeX];
    entry.mapDirty = true;
    const std::span<std::uint8_t> bytes = entry.texels->RawData();
    // The bottom row comes first.
    return reinterpret_cast<std::uint16_t*>(bytes.data())[(kSide - 1 - y % kSide) * kSide + x % kSide];
}

void MapTextures::DrawToMap() {
    // Runs even while the map is turned off; only the drawing is skipped.
    Main::Map().UpdateChunks();
    if (!Main::mapEnabled()) {
        return;
    }
    InitialiseTargets();
    if (Main::clearMap()) {
        ClearMap();
    }
    DrawChangedArea();
    DrawUpdateList();
    ApplyMap();

    Main::mapReady() = true;
    Main::loadMapLastX() = 0;
    if (std::exchange(Main::loadMap(), false)) {
        Main::loadMapSections() = true;
    }
}

void MapTextures::DrawChangedArea() {
    WorldMap& map = Main::Map();
    const int right = Min(Main::mapMaxX(), Main::maxTilesX);
    const int bottom = Min(Main::mapMaxY(), Main::maxTilesY);
    ChunkHold chunk;
    TexelPainter texelOf;
    int runs = 0;
    for (int x = Max(Main::mapMinX(), 0); x < right; ++x) {
        bool inRun = false;
        MapTile run;
        for (int y = Max(Main::mapMinY(), 0); y < bottom; ++y) {
            MapTile& tile = map.GetChunkTile(x, y, chunk);
            if (!tile.IsChanged()) {
                inRun = false;
                continue;
            }
            // The budget counts runs, not cells: ten equal changed cells in a column cost one. An
            // unchanged cell, a different tile or the border of a texture ends a run.
            if (!inRun || y % kSide == 0 || !tile.Equals(run)) {
                if (++runs > Main::maxMapUpdates) {
                    // Cells not reached keep their changed flag, so a later call over the same
                    // area can go on from there.
                    return;
                }
                run = tile;
                inRun = true;
            }
            if (Main::loadMap()) {
                Main::loadMapLastX() = x;
            }
            MarkDrawn(tile, chunk);
            TexelOf(x, y) = texelOf(tile);
        }
    }
}

void MapTextures::DrawUpdateList() {
    MapHelper::ChangedCells& changed = MapHelper::changedCells.Mine();
    ChunkHold chunk;
    for (int i = 0; i < changed.numUpdateTile; ++i) {
        const int x = changed.updateTileX[i];
        const int y = changed.updateTileY[i];
        MapTile& tile = Main::Map().GetChunkTile(x, y, chunk);
        // A listed cell may have been drawn by DrawChangedArea just before; its flag is then clear
        // and it is skipped. The list is emptied in any case.
        if (tile.IsChanged()) {
            TexelOf(x, y) = TexelColor(MapHelper::GetMapTileXnaColor(tile));
            MarkDrawn(tile, chunk);
        }
    }
    changed.numUpdateTile = 0;
}

void MapTextures::ApplySection(int xStart, int xEnd, int yStart, int yEnd) {
    ChunkHold chunk;
    TexelPainter texelOf;
    for (int y = yStart; y < yEnd; ++y) {
        for (int x = xStart; x < xEnd; ++x) {
            MapTile& tile = Main::Map().GetChunkTile(x, y, chunk, true);
            TexelOf(x, y) = texelOf(tile);
            // Only a set flag is cleared, so redrawing an unchanged section doesn't mark its
            // chunks dirty.
            if (tile.IsChanged()) {
                MarkDrawn(tile, chunk);
            }
        }
    }
}

std::function<bool()> MapTextures::DrawToMap_Section_Sliced(int secX, int secY) {
    InitialiseTargets();
    const int left = kSectionWidth * secX;
    // The world's last column and row are left out: in a world 4200 wide, section 20 runs from
    // 4000 up to but not including 4199.
    const int right = Min(left + kSectionWidth, Main::maxTilesX - 1);
    const int top = kSectionHeight * secY;
    const int bottom = Min(top + kSectionHeight, Main::maxTilesY - 1);
    // The blocks follow the lines between the map's chunks, so that each block opens only one.
    return [this, left, right, bottom, x = left, y = top]() mutable {
        // A section that begins beyond the world has left >= right and ends at once. The call that
        // draws the last block still returns true, and the next one returns false.
        if (y >= bottom || left >= right) {
            return false;
        }
        const int blockRight = Min(right, NextChunkLine(x));
        const int blockBottom = Min(bottom, NextChunkLine(y));
        ApplySection(x, blockRight, y, blockBottom);
        ApplyMap();
        // Blocks go from left to right, and y moves on only when a band is finished. The progress
        // is kept in the function itself, which also holds `this`, so the MapTextures must outlive
        // it.
        x = blockRight;
        if (x == right) {
            x = left;
            y = blockBottom;
        }
        return true;
    };
}

} // namespace sod
