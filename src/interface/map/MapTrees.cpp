#include "interface/map/MapTrees.h"

#include "base/core/ScopeGuard.h"
#include "base/utils/AnyOf.h"
#include "content/assets/ImageTable.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/AllTiles.h"
#include "content/ids/TileSets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeFoliage.h"
#include "interface/core/ElementAnchors.h"
#include "interface/map/MapObjectName.h"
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

/// For each entry of the map's colours, how its tile is drawn.
std::vector<MapForm> FindForms() {
    std::vector<MapForm> found(static_cast<std::size_t>(MapHelper::LookupCount()), MapForm::Cell);
    for (int type = 0; type < TileID::Count; ++type) {
        const bool isTree = TileID::Sets::IsShakeable[type] || type == TileID::Sunflower;
        if (isTree || IsAnyOf(type, {TileID::WaterDrip, TileID::LavaDrip, TileID::HoneyDrip, TileID::SandDrip})) {
            std::fill_n(found.begin() + MapHelper::TileToLookup(type, 0), MapHelper::tileOptionCounts[type],
                        isTree ? MapForm::Tree : MapForm::Unseen);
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
    return style < kColors.size() ? kColors[style] : Color::White;
}

/// From afar a trunk would be thinner than a pixel of art, and the paper would swallow it.
void DrawTrunk(const MapView& view, Rectangle region, Texture2D& picture, Rectangle cells, const MapTile& trunk) {
    constexpr float kPixel = 2;
    const float width = Max(view.scale, kPixel);
    const Vector2 top = view.ToScreen(Vector2(cells.X + 0.5f, cells.Y)) - Vector2(width / 2, 0);
    // A little into the ground, so that no sky shows under it.
    const Vector2 size(width, std::ceil(ToFloat(cells.Height) * view.scale) + 1);
    const Rectangle shown = Rectangle::Intersect(region, TruncatedRectangle(top, size));
    if (!shown.IsEmpty()) {
        Main::spriteBatch->Draw(picture, shown, Utils::Frame(picture, kFrames, 1, kTrunk),
                                MapHelper::GetMapTileXnaColor(trunk) * (view.alpha / 255.0f));
    }
}

/// Whether a tree that was seen, or the stalk of a sunflower, which has two columns, ends there.
bool IsTop(int x, int y, ChunkHold& chunk) {
    const MapTile tile = Main::Map().GetChunkTile(x, y, chunk);
    return TexelPainter::IsSeen(tile, x, y) && (HasStalk(x) || !IsOfKind(tile, TileID::Sunflower)) &&
           !IsTree(Main::Map().GetChunkTile(x, y - 1, chunk));
}

/// Whether a crown lies within what is known, whose edge is torn. In caves it would seem to hang in the paper where the
/// dark begins.
bool IsCrownKnown(Rectangle crown, ChunkHold& chunk) {
    const int torn = crown.Bottom() > Main::worldSurface ? 0 : 3;
    const auto isKnown = [&](int x, int y) {
        const MapTile tile = Main::Map().GetChunkTile(x, y, chunk);
        return y > Main::worldSurface ? tile.Light >= kDimmestNamed : TexelPainter::IsSeen(tile, x, y);
    };
    const int left = Max(crown.Left() - torn, 0);
    const int right = Min(crown.Right() + torn, Main::maxTilesX - 1);
    return isKnown(left, crown.Top()) && isKnown(right, crown.Top()) && isKnown(left, crown.Bottom()) &&
           isKnown(right, crown.Bottom());
}

void DrawTree(const MapView& view, Rectangle region, int x, int top) {
    static const Texture_Layout kPicture("Images/UI/MapIcons/Crowns");
    // A branch and the root under it are lower.
    constexpr int kLeastHeight = 3;
    ChunkHold chunk;
    const int root = RootOf(x, top, chunk);
    if (root - top < kLeastHeight || !IsTop(x, top, chunk)) {
        return;
    }
    Texture2D& picture = Deref(kPicture.Texture());
    const Point size(picture.Width / kFrames, picture.Height);
    const Vector2 corner = view.ToScreen(Vector2(x - size.X / 2, top + kOverlap - size.Y));
    const int height = root - top - kOverlap + size.Y;
    if (!region.Intersects(TruncatedRectangle(corner, Vector2(size.X, height) * view.scale)) ||
        !IsCrownKnown({x - size.X / 2, top + kOverlap - size.Y, size.X, size.Y}, chunk)) {
        return;
    }
    // As by day, since the map shows things as they are remembered.
    const MapTile trunk = Main::Map().GetChunkTile(x, root - 1, chunk).WithLight(255);
    const MapTile ground = Main::Map().GetChunkTile(x, root, chunk);
    DrawTrunk(view, region, picture, {x, top, 1, root - top}, trunk);
    // No sun shines into the caves.
    constexpr float kInCaves = 0.55f;
    const Vector3 light(root > Main::worldSurface ? kInCaves : 1);
    Main::spriteBatch->Draw(picture, corner, Utils::Frame(picture, kFrames, 1, ShapeOfCrown(x, trunk, ground)),
                            Color(ColorOfCrown(trunk, ground, x, root).ToVector3() * light) * (view.alpha / 255.0f), 0,
                            Vector2::Zero, view.scale);
}

} // namespace

bool IsOfKind(const MapTile& tile, int type) {
    const int option = tile.Type - MapHelper::TileToLookup(type, 0);
    return option >= 0 && option < MapHelper::tileOptionCounts[type];
}

MapForm FormOf(const MapTile& tile) {
    static const std::vector<MapForm> kForms = FindForms();
    return tile.Type < kForms.size() ? kForms[tile.Type] : MapForm::Cell;
}

void MapTextures::DrawTrees(const MapView& view, Rectangle region) const {
    // From farther off a tree is no more than a speck in the sky.
    constexpr float kLeastScale = 0.5f;
    if (view.scale < kLeastScale) {
        return;
    }
    // Crowns end at the map's frame.
    SpriteBatchItem::PushClippedImageRegion(region, *Main::spriteBatch);
    const ScopeGuard unclip(SpriteBatchItem::PopClippedImageRegion);
    constexpr int kWidestCrown = 9;
    const int left = Max(ToInt(view.ToTile(Vector2(region.X, region.Y)).X) - kWidestCrown, 0);
    const int right =
        Min(ToInt(view.ToTile(Vector2(region.Right(), region.Bottom())).X) + kWidestCrown, Main::maxTilesX);
    for (int x = left; x < right; ++x) {
        for (int row = 0; row < activeY; ++row) {
            int y = row * kSide;
            for (const std::uint64_t trees : _grid[x / kSide + row * activeX].trees[x % kSide]) {
                for (std::uint64_t tops = trees & ~(trees << 1); tops != 0; tops &= tops - 1) {
                    DrawTree(view, region, x, y + std::countr_zero(tops));
                }
                y += 64;
            }
        }
    }
}

} // namespace sod
