#include "interface/map/MapCloseUp.h"

#include "base/core/ScopeGuard.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAEmberRunner.h"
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
#include "interface/core/ElementAnchors.h"
#include "interface/map/MapObjectName.h"
#include "interface/map/MapTextures.h"
#include "interface/map/MapTrees.h"
#include "interface/map/MapView.h"
#include "render/effects/OffscreenCanvas.h"
#include "render/tiles/TileDrawing.h"

namespace sod {
namespace {

/// Room for any screen at the least scale.
constexpr Point kMostCells(512, 256);
/// Somewhat more is drawn than is in view, or each step of the view would have all of it drawn anew.
constexpr int kBlock = 16;
constexpr Point kPicture(kMostCells.X + 2 * kBlock, kMostCells.Y + 2 * kBlock);
constexpr float kLeastScale = 3.5f;
/// Coarser than in the world, vines and grass would be speckle.
constexpr float kLeastScaleOfPlants = kTileSize;

Rectangle ShownWorld() {
    return {kMapBorder, kMapBorder, Main::maxTilesX - 2 * kMapBorder, Main::maxTilesY - 2 * kMapBorder};
}

/// What the map would show as a block though it is none. It has to be as it was when it was last seen.
bool IsThing(Tile tile, const MapTile& seen) {
    const int type = tile.type();
    return seen.Light > 0 && tile.active() && (!Main::tileSolid[type] || Main::tileFrameImportant[type]) &&
           (MapHelper::tileOptionCounts[type] == 0 || IsOfKind(seen, type));
}

/// Whether the crown of a tree there would hang over bare paper.
bool IsTreeAtEdge(int x, int y, const MapTile& seen, ChunkHold& chunk) {
    constexpr int kHalfOfCrown = 4;
    return y < Main::worldSurface && IsTree(seen) &&
           (Main::Map().GetChunkTile(x - kHalfOfCrown, y, chunk).Light == 0 ||
            Main::Map().GetChunkTile(x + kHalfOfCrown, y, chunk).Light == 0);
}

/// Full light on some cells, since the map shows things as they are remembered.
class EvenLight final : public ILightingEngine {
public:
    explicit EvenLight(Rectangle cells) {
        _activeLightMap.SetSize(cells.Width, cells.Height);
        std::ranges::fill(_activeLightMap._colors, Vector3::One);
        _activeProcessedArea = cells;
    }

    void Rebuild() override {}
    void AddLight(int, int, Vector3) override {}
    void ProcessArea(Rectangle) override {}
};

} // namespace

MapCloseUp::MapCloseUp() = default;
MapCloseUp::~MapCloseUp() = default;

bool MapCloseUp::Suits(const MapView& view) {
    const Rectangle cells = CellsIn(view);
    return view.scale >= kLeastScale && cells.Width <= kMostCells.X && cells.Height <= kMostCells.Y;
}

Rectangle MapCloseUp::CellsIn(const MapView& view) {
    // The crowns of trees reach into view from outside.
    Rectangle cells = view.OnScreen();
    cells.Inflate(5, 8);
    return Rectangle::Intersect(cells, ShownWorld());
}

void MapCloseUp::LookAt(const MapView& view) {
    // Nothing but the view changes as fast as frames do.
    constexpr std::uint32_t kTicksBetween = 15;
    const Rectangle cells = CellsIn(view);
    const bool isOpen = XNAEmberRunner::_frame - std::exchange(_frame, XNAEmberRunner::_frame) <= 1;
    const bool hadPlants = std::exchange(_hasPlants, view.scale >= kLeastScaleOfPlants);
    if (isOpen && _cells.Contains(cells) && _hasPlants == hadPlants && Main::GameUpdateCount - _tick < kTicksBetween) {
        return;
    }
    const int left = cells.Left() / kBlock * kBlock;
    const int top = cells.Top() / kBlock * kBlock;
    _cells = Rectangle::Intersect({left, top, (cells.Right() - left + kBlock - 1) / kBlock * kBlock,
                                   (cells.Bottom() - top + kBlock - 1) / kBlock * kBlock},
                                  ShownWorld());
    _tick = Main::GameUpdateCount;
    _spritesScale = 0;
    PaintGround();
}

void MapCloseUp::PaintGround() {
    if (!_ground) {
        _texels = engine::Texture::Create(kPicture.X, kPicture.Y, engine::TextureFormat::Rgb565);
        _texels->filter = engine::TextureFilter::Point;
        _ground = std::make_shared<Texture2D>(_texels);
    }
    _things.clear();
    auto* const texels = reinterpret_cast<std::uint16_t*>(_texels->RawData().data());
    ChunkHold chunk;
    ChunkHold chunkBeside;
    TexelPainter texelOf;
    for (int row = 0; row < _cells.Height; ++row) {
        // The bottom row comes first.
        std::uint16_t* texel = texels + (kPicture.Y - 1 - row) * kPicture.X;
        for (int x = _cells.Left(); x < _cells.Right(); ++x) {
            const int y = _cells.Y + row;
            const MapTile& seen = Main::Map().GetChunkTile(x, y, chunk);
            if (IsThing(Main::tile(x, y), seen)) {
                // In a dark cave it would hang in the paper.
                if (seen.Light >= kDimmestNamed && (_hasPlants || FormOf(seen) != MapForm::Unseen) &&
                    !IsTreeAtEdge(x, y, seen, chunkBeside)) {
                    _things.emplace_back(x, y);
                }
                *texel++ = texelOf.Behind(seen, x, y);
            } else {
                *texel++ = texelOf(seen, x, y);
            }
        }
    }
    _texels->Apply();
}

void MapCloseUp::DrawGround(const MapView& view) const {
    Main::spriteBatch->Draw(*_ground, view.ToScreen(Vector2(_cells.X, _cells.Y)),
                            Rectangle(0, 0, _cells.Width, _cells.Height), Color::White, 0, Vector2::Zero, view.scale);
}

void MapCloseUp::DrawThings(const MapView& view) {
    if (_things.empty()) {
        return;
    }
    SpriteBatch& batch = *Main::spriteBatch;
    batch.End();
    // From so near, the map has the world's own pixels.
    if (view.scale >= kTileSize) {
        DrawSprites(view);
    } else {
        DrawCoarsely(view);
    }
    batch.Begin(SpriteSortMode::Deferred, false, false);
}

void MapCloseUp::DrawSprites(const MapView& view) {
    SpriteBatch& batch = *Main::spriteBatch;
    batch.Begin();
    if (_spritesScale == view.scale) {
        batch.Repeat(_sprites, view.base - _spritesBase);
    } else {
        DrawThingsAnew(view);
        batch.CopyQueued(_sprites);
        _spritesScale = view.scale;
        _spritesBase = view.base;
    }
    batch.End();
}

void MapCloseUp::DrawCoarsely(const MapView& view) {
    FitCanvas();
    const float pixel = view.PixelOfArt();
    const auto firstPixel = [pixel](float base) { return base - std::ceil(base / pixel) * pixel; };
    const Vector2 corner(firstPixel(view.base.X), firstPixel(view.base.Y));
    _canvas->Clear();
    _canvas->Draw([&] { DrawSprites(view); }, -corner / pixel, 1 / pixel);

    // Crowns are higher than their trunks. The sky above them all need not be drawn.
    constexpr int kOverhang = 8;
    const auto rowOf = [&](int y) {
        return Clamp(ToInt((view.ToScreen(Vector2(0, y)).Y - corner.Y) / pixel), 0, _picture->Height);
    };
    const int top = rowOf(_things.front().Y - kOverhang);
    const int bottom = rowOf(_things.back().Y + kOverhang);
    const int width = Min(ToInt(Main::screenWidth() / pixel) + 2, _picture->Width);
    Main::spriteBatch->Begin();
    Main::spriteBatch->Draw(*_picture, corner + Vector2(0, ToFloat(top) * pixel),
                            Rectangle(0, top, width, bottom - top), Color::White, 0, Vector2::Zero, pixel);
    Main::spriteBatch->End();
}

void MapCloseUp::FitCanvas() {
    // In large steps, since the window may be resized.
    constexpr int kStep = 256;
    const int width = (Main::screenWidth() / 2 + 2 + kStep) / kStep * kStep;
    const int height = (Main::screenHeight() / 2 + 2 + kStep) / kStep * kStep;
    if (!_picture || _picture->Width < width || _picture->Height < height) {
        _canvas = std::make_unique<OffscreenCanvas>(width, height);
        _picture = std::make_shared<Texture2D>(_canvas->Texture());
    }
}

void MapCloseUp::DrawThingsAnew(const MapView& view) const {
    // It takes megabytes, and is not kept, since few look from so near for long.
    EvenLight light(_cells);
    const ScopedValue<ILightingEngine*> lit(LocalUserGameState::Current()._activeEngineVal, &light);
    const Vector2 middle = Vector2(Main::screenWidth(), Main::screenHeight()) / 2;
    Rectangle region = TruncatedRectangle(view.ToScreen(Vector2(_cells.X, _cells.Y)),
                                          Vector2(_cells.Width, _cells.Height) * view.scale);
    constexpr int kOverhang = 64;
    region.Inflate(kOverhang, kOverhang);
    region = Rectangle::Intersect(region, view.Sheet());
    SpriteBatchItem::PushClippedImageRegion(region, *Main::spriteBatch, true, middle, view.scale / kTileSize);
    Deref(Main::TilesRenderer).DrawSingleCells(_things, *Main::spriteBatch, view.ToTile(middle) * kTileSize - middle);
    SpriteBatchItem::PopClippedImageRegion();
}

} // namespace sod
