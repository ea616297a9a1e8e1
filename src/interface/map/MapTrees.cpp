#include "interface/map/MapTrees.h"

#include <ranges>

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
#include "game/state/TileProperties.h"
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
/// The picture's frames: leaves, then needles, palm leaves, a sunflower's head, a piece of trunk, and from farther off
/// leaves, needles and palm leaves once more; a cactus and a house.
constexpr int kLeafyCrowns = 3;
constexpr int kPalm = 5;
constexpr int kSunflower = 6;
constexpr int kTrunk = 7;
constexpr int kSmallCrowns = 8;
constexpr int kCactus = 11;
constexpr int kHouse = 12;
constexpr int kFrames = 13;

/// For each entry of the map's colours, how its tile is drawn.
std::vector<MapForm> FindForms() {
    std::vector<MapForm> found(static_cast<std::size_t>(MapHelper::LookupCount()), MapForm::Cell);
    for (int type = 0; type < TileID::Count; ++type) {
        const bool isTree = TileID::Sets::IsShakeable[type] || IsAnyOf(type, {TileID::Sunflower, TileID::Cactus});
        const bool isPlant = Main::tileCut[type] && !IsAnyOf(type, {TileID::Pots, TileID::Larva});
        if (isTree || isPlant ||
            IsAnyOf(type, {TileID::Bamboo, TileID::Stalactite, TileID::SmallPiles, TileID::PlantDetritus,
                           TileID::WaterDrip, TileID::LavaDrip, TileID::HoneyDrip, TileID::SandDrip})) {
            std::fill_n(found.begin() + MapHelper::TileToLookup(type, 0), MapHelper::tileOptionCounts[type],
                        isTree ? MapForm::Tree : MapForm::Unseen);
        }
    }
    for (const int type : {TileID::ClosedDoor, TileID::OpenDoor}) {
        std::fill_n(found.begin() + MapHelper::TileToLookup(type, 0), MapHelper::tileOptionCounts[type], MapForm::Door);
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
    while (HasSign(FormOf(Main::Map().GetChunkTile(x, y, chunk)))) {
        y++;
    }
    return y;
}

int ShapeOfCrown(int x, const MapTile& trunk, const MapTile& ground) {
    if (FormOf(trunk) == MapForm::Door) {
        return kHouse;
    }
    if (IsOfKind(trunk, TileID::Sunflower)) {
        return kSunflower;
    }
    if (IsOfKind(trunk, TileID::Cactus)) {
        return kCactus;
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
    constexpr float kUnshaded = 1.3f;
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
    if (IsOfKind(trunk, TileID::Sunflower) || FormOf(trunk) == MapForm::Door) {
        return Color::White;
    }
    if (IsOfKind(trunk, TileID::Cactus)) {
        return {124, 158, 72};
    }
    const auto style = static_cast<std::size_t>(WorldGen::GetCrownStyle(x, root, TypeOf(trunk), TypeOf(ground)));
    return style < kColors.size() ? kColors[style] : Color::White;
}

/// Whether a tree that was seen, or the stalk of a sunflower, which has two columns, ends there.
bool IsTop(int x, int y, ChunkHold& chunk) {
    const MapTile tile = Main::Map().GetChunkTile(x, y, chunk);
    return TexelPainter::IsSeen(tile, x, y) && (HasStalk(x) || !IsOfKind(tile, TileID::Sunflower)) &&
           !HasSign(FormOf(Main::Map().GetChunkTile(x, y - 1, chunk)));
}

/// Trees are signs in pixels of art, which keep their size while the map is enlarged. Where they would touch, one
/// stands for several.
class TreeSigns {
public:
    TreeSigns(const MapView& view, Rectangle region, const MapOverview& overview)
        : _view(view), _region(region), _overview(overview) {}

    /// From left to right, first the houses and then the trees that have room beside them.
    void Draw(const MapTree& tree);
    /// Before the trees, which leave it room.
    void Draw(const MapLandmark& landmark);

private:
    static constexpr int kPixel = 2;

    /// The first pixel of art that shows the tile.
    Vector2 Snapped(Vector2 tile) const {
        const Vector2 place = tile * _view.scale / kPixel + Vector2(0.5f);
        return _view.base + Vector2(std::floor(place.X), std::floor(place.Y)) * kPixel;
    }
    bool HasRoom(Vector2 place, const List<Vector2>& taken) const;
    bool IsTaken(Rectangle place) const {
        return std::ranges::any_of(_landmarks, [place](Rectangle sign) { return sign.Intersects(place); });
    }
    /// How far a sign has to move across to stand clear of the others; 0 if that is too far.
    int WayAside(Rectangle place) const;
    /// Whether those cells lie within what is known, whose edge is torn.
    bool IsKnown(Rectangle cells) const;

    const MapView& _view;
    Rectangle _region;
    const MapOverview& _overview;
    bool _areSmall = _view.scale < 1.5f;
    List<Vector2> _trees;
    List<Vector2> _houses;
    std::vector<Rectangle> _landmarks;
};

bool TreeSigns::HasRoom(Vector2 place, const List<Vector2>& taken) const {
    const float width = ToFloat(kPixel * (_areSmall ? 8 : 10));
    for (int i = taken.Count() - 1; i >= 0 && place.X - taken[i].X < width; --i) {
        if (taken[i].X - place.X < width && Abs(place.Y - taken[i].Y) < 2 * width) {
            return false;
        }
    }
    return true;
}

bool TreeSigns::IsKnown(Rectangle cells) const {
    constexpr int kTorn = 3;
    const int left = cells.Left() - kTorn;
    const int right = cells.Right() + kTorn;
    return cells.Top() >= kMapBorder && _overview.IsKnown(left, cells.Top()) && _overview.IsKnown(right, cells.Top()) &&
           _overview.IsKnown(left, cells.Bottom()) && _overview.IsKnown(right, cells.Bottom());
}

int TreeSigns::WayAside(Rectangle place) const {
    int way = 0;
    for (const Rectangle sign : _landmarks) {
        const Rectangle moved(place.X + way, place.Y, place.Width, place.Height);
        if (sign.Intersects(moved)) {
            const int left = sign.Left() - moved.Right();
            const int right = sign.Right() - moved.Left();
            way += -left < right ? left : right;
        }
    }
    // In whole pixels of art.
    return Abs(way) <= place.Width ? way + way % kPixel : 0;
}

void TreeSigns::Draw(const MapLandmark& landmark) {
    static const Texture_Layout kPicture("Images/UI/MapIcons/Landmarks");
    constexpr int kKinds = 3;
    Texture2D& picture = Deref(kPicture.Texture());
    const Rectangle source = Utils::Frame(picture, kKinds, 1, static_cast<int>(landmark.kind));
    const Rectangle cells = landmark.cells;
    // The ground below a tree is smoothed.
    const int sunken = landmark.kind == MapLandmark::Kind::GiantTree ? 2 * kPixel : 0;
    const Vector2 foot = Snapped(Vector2(cells.Center().X, cells.Bottom())) + Vector2(0, sunken);
    // The highest islands are near the sheet's edge, and the upper half of their pictures is empty.
    const int empty = landmark.kind == MapLandmark::Kind::GiantTree ? 0 : source.Height / 2 - 1;
    Vector2 corner = foot - Vector2(source.Width / 2, source.Height) * kPixel;
    corner.Y = Max(corner.Y, ToFloat(_view.Sheet().Top() - empty * kPixel));
    Rectangle place = Rectangle::Union(TruncatedRectangle(corner, source.Size() * kPixel),
                                       TruncatedRectangle(_view.ToScreen(cells.TopLeft()), cells.Size() * _view.scale));
    if (landmark.kind != MapLandmark::Kind::GiantTree) {
        const int aside = WayAside(place);
        corner.X += ToFloat(aside);
        place.X += aside;
    }
    Rectangle middle = place;
    middle.Inflate(-place.Width / 3, 0);
    if (IsTaken(middle)) {
        return;
    }
    _landmarks.push_back(place);
    Main::spriteBatch->Draw(picture, corner, source, Color::White * (ToFloat(_view.alpha) / 255), 0, Vector2::Zero,
                            kPixel);
}

void TreeSigns::Draw(const MapTree& tree) {
    static const Texture_Layout kPicture("Images/UI/MapIcons/Crowns");
    const bool isInCave = tree.root > Main::worldSurface;
    const bool isHouse = tree.shape == kHouse;
    // Above a room there is sky, and from near by one sees the house itself.
    constexpr int kAboveRoof = 14;
    if (isHouse && (_view.scale >= 1 || !_overview.IsSky(tree.x, tree.top - kAboveRoof))) {
        return;
    }
    const Vector2 place = Snapped(Vector2(tree.x, tree.top));
    if ((_areSmall && (tree.shape == kSunflower || isInCave)) || !HasRoom(place, _trees) || !HasRoom(place, _houses)) {
        return;
    }
    const Point root = Snapped(Vector2(tree.x, tree.root)).ToPoint();
    constexpr Point kTree(14, 18);
    if (IsTaken({root.X - kTree.X / 2, root.Y - kTree.Y, kTree.X, kTree.Y})) {
        return;
    }
    const int small = kSmallCrowns + (tree.shape == kPalm ? 2 : tree.shape >= kLeafyCrowns ? 1 : 0);
    const bool isWhole = isHouse || tree.shape == kCactus;
    Texture2D& picture = Deref(kPicture.Texture());
    const Point crown(picture.Width / kFrames, picture.Height);
    const int usual = ToInt(ToFloat(tree.root - tree.top) * _view.scale / kPixel) - crown.Y / 2;
    const int bare = isWhole ? 0 : _areSmall ? 2 : Clamp(usual, 3, 7);
    const auto toCells = [this](int pixels) { return ToInt(ToFloat(pixels * kPixel) / _view.scale); };
    if (!IsKnown(
            {tree.x - toCells(crown.X) / 2, tree.root - toCells(crown.Y + bare), toCells(crown.X), toCells(crown.Y)})) {
        return;
    }
    // Nothing stands on an island that from afar is thinner than half of its own height.
    if (_view.scale < 1 && _overview.IsSky(tree.x, tree.root + toCells(crown.Y + bare) / 2)) {
        return;
    }
    (isHouse ? _houses : _trees).Add(place);
    // From afar the ground is smoothed, and what stands on it must not float.
    const int sunken = _view.scale < 1 ? kPixel : 0;
    // The pixel in the middle of its column, so that it stands on the ground at a cliff's edge too.
    const float middle = ToFloat(tree.x) + 0.5f - 0.5f * kPixel / _view.scale;
    const Vector2 foot = Snapped(Vector2(middle, tree.root)) + Vector2(0, sunken);
    const Vector2 corner = foot - Vector2(crown.X / 2, crown.Y + bare) * kPixel;
    if (!_region.Intersects(TruncatedRectangle(corner, Vector2(crown.X, crown.Y + bare) * kPixel))) {
        return;
    }
    // No sun shines into the caves.
    constexpr float kInCaves = 0.55f;
    const float light = (isInCave ? kInCaves : 1) * ToFloat(_view.alpha) / 255;
    const auto draw = [&](int frame, Vector2 from, int height, Color color) {
        Rectangle source = Utils::Frame(picture, kFrames, 1, frame);
        source.Height = height;
        source.Width = frame == kTrunk ? 1 : source.Width;
        Main::spriteBatch->Draw(picture, from, source, Color(color.ToVector3() * light), 0, Vector2::Zero, kPixel);
    };
    if (!isWhole) {
        const int wooden = Min(bare + 2, crown.Y);
        draw(kTrunk, foot - Vector2(0, wooden * kPixel), wooden, tree.wood);
    }
    draw(_areSmall && !isWhole ? small : tree.shape, corner, crown.Y, tree.crown);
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

std::optional<MapTree> FindMapTree(int x, int top) {
    // A branch and the root under it are lower.
    constexpr int kLeastHeight = 3;
    ChunkHold chunk;
    const int root = RootOf(x, top, chunk);
    if (root - top < kLeastHeight || !IsTop(x, top, chunk)) {
        return std::nullopt;
    }
    // As by day, since the map shows things as they are remembered.
    const MapTile trunk = Main::Map().GetChunkTile(x, root - 1, chunk).WithLight(255);
    const MapTile ground = Main::Map().GetChunkTile(x, root, chunk);
    return MapTree{x,
                   top,
                   root,
                   ShapeOfCrown(x, trunk, ground),
                   ColorOfCrown(trunk, ground, x, root),
                   MapHelper::GetMapTileXnaColor(trunk)};
}

void MapTextures::FindTrees(int column) {
    Grove& grove = _groves[std::size_t(column)];
    if (!std::exchange(grove.hasChanged, false)) {
        return;
    }
    grove.trees.clear();
    for (int x = 0; x < kSide; ++x) {
        for (int row = 0; row < activeY; ++row) {
            int y = row * kSide;
            for (const std::uint64_t trees : _grid[column + row * activeX].trees[x]) {
                for (std::uint64_t tops = trees & ~(trees << 1); tops != 0; tops &= tops - 1) {
                    if (const auto tree = FindMapTree(column * kSide + x, y + std::countr_zero(tops))) {
                        grove.trees.push_back(*tree);
                    }
                }
                y += 64;
            }
        }
    }
}

void MapTextures::DrawTrees(const MapView& view, Rectangle region) {
    // Crowns end at the map's frame.
    SpriteBatchItem::PushClippedImageRegion(region, *Main::spriteBatch);
    const ScopeGuard unclip(SpriteBatchItem::PopClippedImageRegion);
    TreeSigns signs(view, region, _overview);
    // The trees first, as islands can make way for them.
    for (const MapLandmark& landmark : std::views::reverse(_overview.Landmarks())) {
        signs.Draw(landmark);
    }
    // From the world's edge on, or other trees would stand for their neighbours whenever the view moves.
    constexpr int kWidestCrown = 9;
    const int right = ToInt(view.ToTile(Vector2(region.Right(), region.Bottom())).X) + kWidestCrown;
    for (const bool areHouses : {true, false}) {
        for (int column = 0; column < activeX && column * kSide < right; ++column) {
            FindTrees(column);
            for (const MapTree& tree : _groves[std::size_t(column)].trees) {
                if ((tree.shape == kHouse) == areHouses) {
                    signs.Draw(tree);
                }
            }
        }
    }
}

} // namespace sod
