#include "interface/map/MapTrees.h"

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
#include "interface/core/ElementAnchors.h"
#include "interface/map/MapTextures.h"
#include "interface/map/MapView.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {
namespace {

constexpr int kSide = MapTextures::MapTextureDimensions;
constexpr int kCrowns = 3;
/// How many cells a crown reaches down along the trunk.
constexpr int kOverlap = 2;

/// For each entry of the map's colours, whether it is a tree's.
std::vector<bool> FindTreeColors() {
    std::vector<bool> found(static_cast<std::size_t>(MapHelper::LookupCount()));
    for (int type = 0; type < TileID::Count; ++type) {
        if (TileID::Sets::IsShakeable[type]) {
            std::fill_n(found.begin() + MapHelper::TileToLookup(type, 0), MapHelper::tileOptionCounts[type], true);
        }
    }
    return found;
}

/// A crown takes after the ground that the tree grows from: grass, snow, sand or blight.
Color ColorOfCrown(int x, int top, ChunkHold& chunk) {
    int y = top;
    MapTile ground;
    do {
        ground = Main::Map().GetChunkTile(x, ++y, chunk);
    } while (IsTree(ground));
    ground.Light = Main::Map().GetChunkTile(x, top, chunk).Light;
    return Color::Lerp(MapHelper::GetMapTileXnaColor(ground), Color(70, 130, 56) * (ground.Light / 255.0f), 0.45f);
}

} // namespace

bool IsTree(const MapTile& tile) {
    static const std::vector<bool> kTrees = FindTreeColors();
    return tile.Type < kTrees.size() && kTrees[tile.Type];
}

void MapTextures::DrawCrowns(const MapView& view) const {
    static const Texture_Layout kPicture("Images/UI/MapIcons/Crowns");
    Texture2D& picture = Deref(kPicture.Texture());
    const Rectangle screen(0, 0, Main::screenWidth(), Main::screenHeight());
    ChunkHold chunk;
    const int left = Max(ToInt(view.ToTile({}).X) - picture.Width, 0);
    const int right = Min(ToInt(view.ToTile(screen.Size()).X) + picture.Width, Main::maxTilesX);
    for (int x = left; x < right; ++x) {
        for (int row = 0; row < activeY; ++row) {
            const int top = row * kSide + _grid[x / kSide + row * activeX].treeTops[x % kSide] - 1;
            if (top < row * kSide) {
                continue;
            }
            const Rectangle frame = Utils::Frame(picture, kCrowns, 1, x * 7 % kCrowns);
            const Vector2 corner = view.ToScreen(Vector2(x - frame.Width / 2, top + kOverlap - frame.Height));
            // Branches and roots are a single cell high.
            if (!screen.Intersects(TruncatedRectangle(corner, frame.Size() * view.scale)) ||
                IsTree(Main::Map().GetChunkTile(x, top - 1, chunk)) ||
                !IsTree(Main::Map().GetChunkTile(x, top + 1, chunk))) {
                continue;
            }
            Main::spriteBatch->Draw(picture, corner, frame, ColorOfCrown(x, top, chunk), 0, Vector2::Zero, view.scale);
        }
    }
}

} // namespace sod
