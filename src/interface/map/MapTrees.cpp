#include "interface/map/MapTrees.h"

#include "content/assets/ImageTable.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/AllTiles.h"
#include "content/ids/TileSets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeFoliage.h"
#include "interface/core/ElementAnchors.h"
#include "interface/map/MapTextures.h"
#include "interface/map/MapView.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {
namespace {

constexpr int kSide = MapTextures::MapTextureDimensions;
/// The picture's frames: leaves, then needles, palm leaves, a sunflower's head and a piece of trunk.
constexpr int kLeafyCrowns = 3;
constexpr int kPalm = 5;
constexpr int kSunflower = 6;
constexpr int kTrunk = 7;
constexpr int kFrames = 8;
/// How many cells a crown reaches down along the trunk.
constexpr int kOverlap = 2;

/// For each entry of the map's colours, whether it is a tree's or a sunflower's.
std::vector<bool> FindTreeColors() {
    std::vector<bool> found(static_cast<std::size_t>(MapHelper::LookupCount()));
    for (int type = 0; type < TileID::Count; ++type) {
        if (TileID::Sets::IsShakeable[type] || type == TileID::Sunflower) {
            std::fill_n(found.begin() + MapHelper::TileToLookup(type, 0), MapHelper::tileOptionCounts[type], true);
        }
    }
    return found;
}

/// In every other column, so that each sunflower has one.
bool HasStalk(int x) {
    return x % 2 == 0;
}

/// The row of the ground that a tree grows from.
int RootOf(int x, int top, ChunkHold& chunk) {
    int y = top + 1;
    while (IsTree(Main::Map().GetChunkTile(x, y, chunk))) {
        y++;
    }
    return y;
}

int ShapeOfCrown(int x, const MapTile& trunk, const MapTile& ground) {
    if (IsOfKind(trunk, TileID::Sunflower)) {
        return kSunflower;
    }
    if (IsOfKind(trunk, TileID::PalmTree)) {
        return kPalm;
    }
    return IsOfKind(ground, TileID::SnowBlock) ? kLeafyCrowns + x % 2 : x * 7 % kLeafyCrowns;
}

/// The type of tile that the map shows there, or -1.
int TypeOf(const MapTile& tile) {
    static const std::vector<std::int16_t> kTypes = [] {
        std::vector<std::int16_t> types(static_cast<std::size_t>(MapHelper::LookupCount()), -1);
        for (int type = 0; type < TileID::Count; ++type) {
            std::fill_n(types.begin() + MapHelper::TileToLookup(type, 0), MapHelper::tileOptionCounts[type],
                        ToShort(type));
        }
        return types;
    }();
    return tile.Type < kTypes.size() ? kTypes[tile.Type] : -1;
}

/// The main colour of each sheet of crowns, without the shade of its outlines.
std::vector<Color> FindCrownColors() {
    constexpr float kUnshaded = 1.45f;
    std::vector<Color> colors;
    while (const auto image = ImageTable::Find(fmt::format("Images/Tree_Tops_{}", colors.size()))) {
        const auto channel = [&](int shift) { return Min(ToInt(kUnshaded * (image->mainColor >> shift & 0xFF)), 255); };
        colors.emplace_back(channel(16), channel(8), channel(0));
    }
    return colors;
}

/// A crown has the colour that it has in the world.
Color ColorOfCrown(const MapTile& trunk, const MapTile& ground, int x, int root) {
    static const std::vector<Color> kColors = FindCrownColors();
    if (IsOfKind(trunk, TileID::Sunflower)) {
        return Color::White;
    }
    const auto style = static_cast<std::size_t>(WorldGen::GetCrownStyle(x, root, TypeOf(trunk), TypeOf(ground)));
    return style < kColors.size() ? kColors[style] * (trunk.Light / 255.0f) : Color::White;
}

/// From afar a trunk is thinner than a pixel of art, and the paper would swallow it.
void DrawThinTrunk(const MapView& view, Rectangle region, Texture2D& picture, Rectangle cells, const MapTile& trunk) {
    constexpr float kPixel = 2;
    if (view.scale >= kPixel) {
        return;
    }
    const Vector2 size(kPixel, std::ceil(ToFloat(cells.Height) * view.scale));
    const Rectangle shown =
        Rectangle::Intersect(region, TruncatedRectangle(view.ToScreen(Vector2(cells.X, cells.Y)), size));
    if (!shown.IsEmpty()) {
        Main::spriteBatch->Draw(picture, shown, Utils::Frame(picture, kFrames, 1, kTrunk),
                                MapHelper::GetMapTileXnaColor(trunk) * (view.alpha / 255.0f));
    }
}

/// Branches and roots are a single cell high, and would be knobs on a pipe.
bool IsBranch(int x, int y) {
    ChunkHold chunk;
    return !IsTree(Main::Map().GetChunkTile(x, y - 1, chunk)) && !IsTree(Main::Map().GetChunkTile(x, y + 1, chunk));
}

/// What lies behind a tree or a sunflower, as it shows above it.
MapTile SeenAbove(const MapTile& tile, int x, int y) {
    MapTile shown = tile;
    ChunkHold chunk;
    while (y > 0 && IsTree(shown)) {
        shown = Main::Map().GetChunkTile(x, --y, chunk);
    }
    return shown.Light > 0 ? shown : tile;
}

} // namespace

bool IsOfKind(const MapTile& tile, int type) {
    const int option = tile.Type - MapHelper::TileToLookup(type, 0);
    return option >= 0 && option < MapHelper::tileOptionCounts[type];
}

bool IsTree(const MapTile& tile) {
    static const std::vector<bool> kTrees = FindTreeColors();
    return tile.Type < kTrees.size() && kTrees[tile.Type];
}

MapTile ShownInPlaceOf(const MapTile& tile, int x, int y) {
    if (!IsTree(tile)) {
        return tile;
    }
    if (!IsOfKind(tile, TileID::Sunflower)) {
        return IsBranch(x, y) ? SeenAbove(tile, x, y) : tile;
    }
    MapTile shown = tile;
    if (HasStalk(x)) {
        shown.Type = ToUShort(MapHelper::TileToLookup(TileID::Sunflower, 0));
        return shown;
    }
    return SeenAbove(tile, x, y);
}

void MapTextures::DrawCrowns(const MapView& view, Rectangle region) const {
    static const Texture_Layout kPicture("Images/UI/MapIcons/Crowns");
    // From farther off a tree is no more than a speck in the sky.
    constexpr float kLeastScale = 0.5f;
    if (view.scale < kLeastScale) {
        return;
    }
    Texture2D& picture = Deref(kPicture.Texture());
    const Point size(picture.Width / kFrames, picture.Height);
    ChunkHold chunk;
    const int left = Max(ToInt(view.ToTile(Vector2(region.X, region.Y)).X) - size.X, 0);
    const int right = Min(ToInt(view.ToTile(Vector2(region.Right(), region.Bottom())).X) + size.X, Main::maxTilesX);
    for (int x = left; x < right; ++x) {
        for (int row = 0; row < activeY; ++row) {
            const int top = row * kSide + _grid[x / kSide + row * activeX].treeTops[x % kSide] - 1;
            if (top < row * kSide) {
                continue;
            }
            const Vector2 corner = view.ToScreen(Vector2(x - size.X / 2, top + kOverlap - size.Y));
            if (!region.Intersects(TruncatedRectangle(corner, Vector2(size.X, size.Y) * view.scale)) ||
                IsTree(Main::Map().GetChunkTile(x, top - 1, chunk)) ||
                !IsTree(Main::Map().GetChunkTile(x, top + 1, chunk))) {
                continue;
            }
            const MapTile trunk = Main::Map().GetChunkTile(x, top, chunk);
            if (IsOfKind(trunk, TileID::Sunflower) && !HasStalk(x)) {
                continue;
            }
            const int root = RootOf(x, top, chunk);
            const MapTile ground = Main::Map().GetChunkTile(x, root, chunk);
            DrawThinTrunk(view, region, picture, {x, top, 1, root - top}, trunk);
            const Rectangle frame = Utils::Frame(picture, kFrames, 1, ShapeOfCrown(x, trunk, ground));
            Main::spriteBatch->Draw(picture, corner, frame,
                                    ColorOfCrown(trunk, ground, x, root) * (view.alpha / 255.0f), 0, Vector2::Zero,
                                    view.scale);
        }
    }
}

} // namespace sod
