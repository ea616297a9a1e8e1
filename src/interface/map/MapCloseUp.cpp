#include "interface/map/MapCloseUp.h"

#include "base/core/ScopeGuard.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/light/ILightingEngine.h"
#include "game/world/tiles/Tile.h"
#include "interface/map/MapObjectName.h"
#include "interface/map/MapTextures.h"
#include "interface/map/MapTrees.h"
#include "interface/map/MapView.h"
#include "render/tiles/TileDrawing.h"

namespace sod {
namespace {

/// Room for any screen at the least scale.
constexpr Point kMostCells(512, 256);
constexpr float kLeastScale = 3.5f;

/// What the map would show as a block though it is none. It has to be as it was when it was last seen.
bool IsThing(Tile tile, const MapTile& seen) {
    const int type = tile.type();
    return seen.Light > 0 && tile.active() && (!Main::tileSolid[type] || Main::tileFrameImportant[type]) &&
           (MapHelper::tileOptionCounts[type] == 0 || IsOfKind(seen, type));
}

} // namespace

/// Even, since the map shows things as they are remembered.
class MapCloseUp::Light final : public ILightingEngine {
public:
    Light() {
        _activeLightMap.SetSize(kMostCells.X, kMostCells.Y);
        std::ranges::fill(_activeLightMap._colors, Vector3::One);
    }
    void MoveTo(Point corner) { _activeProcessedArea = {corner.X, corner.Y, kMostCells.X, kMostCells.Y}; }

    void Rebuild() override {}
    void AddLight(int, int, Vector3) override {}
    void ProcessArea(Rectangle) override {}
};

bool MapCloseUp::Suits(const MapView& view) {
    const Rectangle cells = CellsIn(view);
    return view.scale >= kLeastScale && cells.Width <= kMostCells.X && cells.Height <= kMostCells.Y;
}

Rectangle MapCloseUp::CellsIn(const MapView& view) {
    const Point first = view.ToTile(Vector2::Zero).ToPoint();
    const Point last = view.ToTile(Vector2(Main::screenWidth(), Main::screenHeight())).ToPoint();
    // The crowns of trees reach into view from outside.
    Rectangle cells(first.X, first.Y, last.X - first.X + 1, last.Y - first.Y + 1);
    cells.Inflate(5, 8);
    return Rectangle::Intersect(
        cells, {kMapBorder, kMapBorder, Main::maxTilesX - 2 * kMapBorder, Main::maxTilesY - 2 * kMapBorder});
}

Texture2D& MapCloseUp::PaintGround(Rectangle cells) {
    if (!_ground) {
        _texels = engine::Texture::Create(kMostCells.X, kMostCells.Y, engine::TextureFormat::Rgb565);
        _texels->filter = engine::TextureFilter::Point;
        _ground = std::make_shared<Texture2D>(_texels);
        _light = std::make_shared<Light>();
    }
    // Nothing but the view changes as fast as frames do.
    constexpr std::uint32_t kTicksBetween = 15;
    if (cells == _cells && Main::GameUpdateCount - _tick < kTicksBetween) {
        return *_ground;
    }
    _cells = cells;
    _tick = Main::GameUpdateCount;
    _things.clear();
    auto* const texels = reinterpret_cast<std::uint16_t*>(_texels->RawData().data());
    ChunkHold chunk;
    TexelPainter texelOf;
    for (int row = 0; row < cells.Height; ++row) {
        // The bottom row comes first.
        std::uint16_t* texel = texels + (kMostCells.Y - 1 - row) * kMostCells.X;
        for (int x = cells.Left(); x < cells.Right(); ++x) {
            const int y = cells.Y + row;
            const MapTile& seen = Main::Map().GetChunkTile(x, y, chunk);
            if (IsThing(Main::tile(x, y), seen)) {
                // In a dark cave it would hang in the paper.
                if (seen.Light >= kDimmestNamed) {
                    _things.emplace_back(x, y);
                }
                *texel++ = texelOf(MapHelper::CreateMapTileBehind(x, y, seen.Light), x, y);
            } else {
                *texel++ = texelOf(seen, x, y);
            }
        }
    }
    _texels->Apply();
    return *_ground;
}

void MapCloseUp::DrawThings(const MapView& view, Rectangle cells) const {
    _light->MoveTo({cells.X, cells.Y});
    const ScopedValue<ILightingEngine*> lit(LocalUserGameState::Current()._activeEngineVal, _light.get());
    SpriteBatch& batch = *Main::spriteBatch;
    batch.End();
    batch.Begin();
    Rectangle screen(0, 0, Main::screenWidth(), Main::screenHeight());
    const Vector2 middle = screen.Size() / 2;
    constexpr int kOutOfSight = 64;
    screen.Inflate(kOutOfSight, kOutOfSight);
    SpriteBatchItem::PushClippedImageRegion(screen, batch, true, middle, view.scale / kTileSize);
    Deref(Main::TilesRenderer).DrawSingleCells(_things, batch, view.ToTile(middle) * kTileSize - middle);
    SpriteBatchItem::PopClippedImageRegion();
    batch.End();
    batch.Begin(SpriteSortMode::Deferred, false, false);
}

} // namespace sod
