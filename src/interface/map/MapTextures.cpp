#include "interface/map/MapTextures.h"

#include "content/ids/WorldInteractionIDs.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RenderState.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "interface/map/MapTrees.h"

namespace sod {
namespace {

constexpr int kSide = MapTextures::MapTextureDimensions;
constexpr int kSectionWidth = 200;
constexpr int kSectionHeight = 150;

int TexturesAcross(int cells) {
    return (cells + kSide - 1) / kSide;
}

/// Air, or a wall behind it.
bool IsOpen(const MapTile& tile) {
    return (tile.Type >= MapHelper::wallRangeStart && tile.Type < MapHelper::wallRangeEnd) ||
           tile.Type >= MapHelper::skyPosition;
}

/// Green keeps five bits like the others, so that greys stay grey. Its sixth tells the map's paper what is open. In the
/// dark, a trace of blue or red is left of water and lava.
std::uint16_t TexelColor(const MapTile& tile, Color color) {
    constexpr int kTrace = 2;
    const int liquid = tile.Light > 0 ? tile.Type - MapHelper::liquidPosition : -1;
    const int red = Max(color.R >> 3, liquid == Tile::Liquid_Lava ? kTrace : 0);
    const int blue = Max(color.B >> 3, liquid == Tile::Liquid_Water ? kTrace : 0);
    const int open = tile.Light > 0 && IsOpen(tile) ? 1 << 5 : 0;
    return ToUShort(red << 11 | (color.G >> 3) << 6 | open | blue);
}

/// The dimmest light in which a cell is seen. It wanders, since light ends in ruled diamonds, and what is drawn should
/// not.
class DimmestSeen {
public:
    DimmestSeen() {
        constexpr Vector2 kWaves[] = {{3, 1}, {-2, 4}, {5, -3}, {1, 7}};
        constexpr float kUsual = 18;
        for (int i = 0; i < kPeriod * kPeriod; ++i) {
            float sum = 0;
            for (const Vector2 wave : kWaves) {
                sum += std::sin(MathHelper::TwoPi / kPeriod * Vector2::Dot(wave, Vector2(i % kPeriod, i / kPeriod)));
            }
            _light[i] = ToByte(kUsual * std::exp2(sum / 3));
        }
    }
    int At(int x, int y) const { return _light[y % kPeriod * kPeriod + x % kPeriod]; }

private:
    static constexpr int kPeriod = 64;
    std::array<std::uint8_t, kPeriod * kPeriod> _light;
};

Color LitColor(const MapTile& tile) {
    constexpr std::uint8_t kGlowOfLava = 190;
    MapTile seen = tile;
    if (tile.Color() == PaintID::IlluminantPaint) {
        seen.Light = 255;
    } else if (tile.Type == MapHelper::liquidPosition + Tile::Liquid_Lava) {
        seen.Light = kGlowOfLava;
    }
    return MapHelper::GetMapTileXnaColor(seen);
}

/// What a texel is worth on the overview, where a cell counts for 15 of 255.
class Looks {
public:
    using Look = MapOverview::Look;

    Looks() {
        for (std::size_t texel = 1; texel < _looks.size(); ++texel) {
            _looks[texel] = (texel & 1 << 5) != 0 ? Look{kCell << 8} : Look{kCell << 24, GrowthOf(ToUShort(texel))};
        }
        // No cave is as bright as the sky. Each liquid has colours of its own, but in the dark only water and lava.
        for (int shade = 0; shade < MapHelper::maxSkyGradients; ++shade) {
            Set(MapHelper::skyPosition + shade, 160, {kCell});
        }
        Set(MapHelper::liquidPosition + Tile::Liquid_Shimmer, 80, kWater);
        Set(MapHelper::liquidPosition + Tile::Liquid_Honey, 80, {kCell << 16, kCell / 2 << 24});
        Set(MapHelper::liquidPosition + Tile::Liquid_Lava, 1, {kCell << 16, kCell << 24});
        Set(MapHelper::liquidPosition + Tile::Liquid_Water, 1, kWater);
    }
    Look Of(std::uint16_t texel) const { return _looks[texel]; }

private:
    static constexpr std::uint32_t kCell = 15;
    static constexpr Look kWater{kCell << 16};

    /// Only what is as vivid as turf, sand or snow, and leaves also in their own shade.
    static std::uint32_t GrowthOf(std::uint16_t texel) {
        constexpr float kVivid = 0.55f;
        const Vector3 color = Vector3(texel >> 11, texel >> 6 & 31, texel & 31) / 31;
        const bool isLeafy = color.Y > Max(1.5f * Max(color.X, color.Z), 0.2f);
        const float light = isLeafy ? Max(kVivid / color.Y, 1.0f) : 1;
        const auto part = [light](float channel) { return static_cast<std::uint32_t>(kCell * light * channel + 0.5f); };
        return !isLeafy && Max(0.7f * color.X, color.Y, color.Z) < kVivid
                   ? 0
                   : part(color.X) | part(color.Y) << 8 | part(color.Z) << 16;
    }
    void Set(int type, int dimmest, Look look) {
        for (int light = dimmest; light < 256; ++light) {
            const MapTile tile = MapTile::Create(ToUShort(type), ToByte(light), 0);
            _looks[TexelColor(tile, LitColor(tile))] = look;
        }
    }

    std::vector<Look> _looks = std::vector<Look>(0x10000);
};

void MarkDrawn(MapTile& tile, const ChunkHold& chunk) {
    tile.SetIsChanged(false);
    chunk->dirty = true;
}

int NextChunkLine(int cell) {
    return (cell / WorldMapChunk::MapChunkSize + 1) * WorldMapChunk::MapChunkSize;
}

} // namespace

bool TexelPainter::IsSeen(const MapTile& tile, int x, int y) {
    static const DimmestSeen kDimmest;
    return tile.Light >= kDimmest.At(x, y);
}

std::uint16_t TexelPainter::operator()(const MapTile& tile, int x, int y) {
    if (!IsSeen(tile, x, y)) {
        return 0;
    }
    if (!tile.Equals(_last)) {
        _last = tile;
        _texel = TexelColor(tile, LitColor(tile));
        if (tile.Type >= MapHelper::dirtPosition && tile.Type < MapHelper::hellPosition) {
            _snow = (tile.Type - MapHelper::dirtPosition) % MapHelper::maxDirtGradients;
        }
    }
    return _texel;
}

std::uint16_t TexelPainter::Behind(const MapTile& thing, int x, int y) {
    return (*this)(MapHelper::CreateMapTileBehind(x, y, thing.Light, _snow), x, y);
}

Texture2D* MapTextures::At(int column, int row) const {
    const std::size_t index = std::size_t(column) + std::size_t(row) * std::size_t(activeX);
    return index < _grid.size() ? _grid[index].mapTarget.get() : nullptr;
}

void MapTextures::InitialiseTargets() {
    activeX = TexturesAcross(Main::maxTilesX);
    activeY = TexturesAcross(Main::maxTilesY);
    while (std::ssize(_grid) < activeX * activeY) {
        engine::TexturePtr texels = engine::Texture::Create(kSide, kSide, engine::TextureFormat::Rgb565);
        _grid.push_back({std::make_shared<Texture2D>(texels), texels});
    }
    _groves.resize(std::size_t(activeX));
    if (!_overview.Suits(Main::maxTilesX, Main::maxTilesY)) {
        ClearMap();
    }
}

void MapTextures::ClearMap() {
    for (Entry& entry : _grid) {
        std::ranges::fill(entry.texels->RawData(), std::uint8_t{0});
        entry.trees = {};
        entry.mapDirty = true;
    }
    std::ranges::fill(_groves, Grove());
    _overview.Clear(Main::maxTilesX, Main::maxTilesY);
    Main::clearMap() = false;
}

void MapTextures::ApplyMap() {
    for (Entry& entry : _grid) {
        if (std::exchange(entry.mapDirty, false)) {
            entry.texels->Apply();
        }
    }
}

void MapTextures::Paint(int x, int y, const MapTile& tile, TexelPainter& texelOf) {
    Entry& entry = _grid[x / kSide + y / kSide * activeX];
    entry.mapDirty = true;
    const MapForm form = FormOf(tile);
    std::uint64_t& trees = entry.trees[x % kSide][y % kSide / 64];
    const std::uint64_t bit = std::uint64_t{1} << y % 64;
    _groves[std::size_t(x / kSide)].hasChanged |= HasSign(form) || (trees & bit) != 0;
    trees = HasSign(form) ? trees | bit : trees & ~bit;
    const bool isCell = form == MapForm::Cell || form == MapForm::Door;
    const std::uint16_t texel = isCell ? texelOf(tile, x, y) : texelOf.Behind(tile, x, y);
    const std::span<std::uint8_t> bytes = entry.texels->RawData();
    // The bottom row comes first.
    std::uint16_t& shown = reinterpret_cast<std::uint16_t*>(bytes.data())[(kSide - 1 - y % kSide) * kSide + x % kSide];
    if (shown != texel) {
        static const Looks kLooks;
        _overview.Replace(x, y, kLooks.Of(shown), kLooks.Of(texel));
        shown = texel;
    }
}

void MapTextures::DrawToMap() {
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
            if (!inRun || y % kSide == 0 || !tile.Equals(run)) {
                if (++runs > Main::maxMapUpdates) {
                    return;
                }
                run = tile;
                inRun = true;
            }
            if (Main::loadMap()) {
                Main::loadMapLastX() = x;
            }
            MarkDrawn(tile, chunk);
            Paint(x, y, tile, texelOf);
        }
    }
}

void MapTextures::DrawUpdateList() {
    MapHelper::ChangedCells& changed = MapHelper::changedCells.Mine();
    ChunkHold chunk;
    TexelPainter texelOf;
    for (int i = 0; i < changed.numUpdateTile; ++i) {
        const int x = changed.updateTileX[i];
        const int y = changed.updateTileY[i];
        MapTile& tile = Main::Map().GetChunkTile(x, y, chunk);
        if (tile.IsChanged()) {
            Paint(x, y, tile, texelOf);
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
            Paint(x, y, tile, texelOf);
            if (tile.IsChanged()) {
                MarkDrawn(tile, chunk);
            }
        }
    }
}

std::function<bool()> MapTextures::DrawToMap_Section_Sliced(int secX, int secY) {
    InitialiseTargets();
    const int left = kSectionWidth * secX;
    const int right = Min(left + kSectionWidth, Main::maxTilesX - 1);
    const int top = kSectionHeight * secY;
    const int bottom = Min(top + kSectionHeight, Main::maxTilesY - 1);
    // The blocks follow the lines between the map's chunks, so that each block opens only one.
    return [this, left, right, bottom, x = left, y = top]() mutable {
        if (y >= bottom || left >= right) {
            return false;
        }
        const int blockRight = Min(right, NextChunkLine(x));
        const int blockBottom = Min(bottom, NextChunkLine(y));
        ApplySection(x, blockRight, y, blockBottom);
        ApplyMap();
        x = blockRight;
        if (x == right) {
            x = left;
            y = blockBottom;
        }
        return true;
    };
}

} // namespace sod
