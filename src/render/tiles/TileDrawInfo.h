// The record through which one thread draws tiles, and the steps that work on it.
#pragma once

#include "base/random/UnifiedRandom.h"
#include "content/assets/Asset.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/TileSize.h"
#include "render/tiles/LightView.h"
#include "render/tiles/TileDrawData.h"
#include "render/tiles/TileDrawing.h"

namespace sod {

/// Lasts for one band or one special pass. It holds the cell being drawn, and that cell's sprite once it is known.
struct TileDrawInfo : TileSprite {
    TileDrawInfo(TileDrawing& renderer, SpriteBatch& batch, SpriteBatch& overlays, Vector2 screenPosition,
                 Vector2 offSet);

    void MoveTo(int cellX, int cellY) {
        x = cellX;
        y = cellY;
        tileCache = Main::tile(x, y);
        typeCache = tileCache.type();
    }

    void LookUpSprite() { static_cast<TileSprite&>(*this) = GetTileDrawData(x, y, tileCache); }

    /// Where a point of the world is drawn.
    Vector2 ToScreen(Vector2 worldPosition) const { return worldPosition + _worldToScreen; }
    Vector2 CellCorner() const { return ToScreen(Vector2(x * kTileSize, y * kTileSize)); }
    /// The top left of the sprite, before a half block lowers it.
    Vector2 SpriteCorner() const { return CellCorner() + Vector2((tileWidth - 16) * -0.5f, tileTop); }

    TileDrawing& renderer;
    SpriteBatch& spriteBatch;
    /// For what lies over all the tiles of the band.
    SpriteBatch& spriteBatch2;
    const Vector2 screenPosition;
    const Vector2 offSet;
    const LightView light;
    const Player& _localPlayer;
    /// The thread's own generator.
    UnifiedRandom& _rand;
    /// Whether blocks are lit by their corners.
    const bool smoothLighting;

    int x = 0;
    int y = 0;
    Tile tileCache;
    int typeCache = 0;
    Color tileLight;
    Color finalColor;
    Texture2D* drawTexture = nullptr;
    /// The pass of the tile's paint, or null.
    EffectPass* drawEffect = nullptr;
    /// What of the sheet is drawn, and where.
    Rectangle source;
    Vector2 position;

private:
    Vector2 _worldToScreen;
};

/// Paints the sprites that go into a batch until the scope ends.
class [[nodiscard]] PaintScope {
public:
    PaintScope(SpriteBatch& batch, EffectPass* paint) : _batch(batch) { _batch.OverloadedEffectPass = paint; }
    ~PaintScope() { _batch.OverloadedEffectPass = nullptr; }

    PaintScope(const PaintScope&) = delete;
    PaintScope& operator=(const PaintScope&) = delete;

private:
    SpriteBatch& _batch;
};

/// A part of a sheet, and how it is placed, for sprites that are drawn in several layers.
struct SpritePose {
    /// Draws nothing without a texture.
    void Draw(SpriteBatch& batch, Texture2D* texture, const VertexColors& colors, EffectPass* paint = nullptr) const {
        if (texture) {
            const PaintScope painted(batch, paint);
            batch.Draw(texture, position, source, colors, rotation, origin, scale, effects);
        }
    }

    SpritePose Moved(Vector2 offset) const {
        SpritePose pose = *this;
        pose.position += offset;
        return pose;
    }

    SpritePose Showing(Rectangle otherSource) const {
        SpritePose pose = *this;
        pose.source = otherSource;
        return pose;
    }

    Vector2 position;
    Rectangle source;
    float rotation = 0;
    Vector2 origin{};
    float scale = 1;
    SpriteEffects effects = SpriteEffects::None;
};

// The steps of a band, for the record's cell.

/// Notes the objects that are drawn whole. Returns whether the band is to draw the cell as well.
bool CollectSpecialTile(TileDrawInfo& draw, FoundTileEntities& found, bool collect);
void DrawTile_LiquidBehindTile(const TileDrawInfo& draw, bool solidLayer, int waterStyleOverride);
void EmitLiquidDrops(const TileDrawInfo& draw);

/// Raises `tileLight` where the player's senses mark the tile.
void DrawAnimatedTile_AdjustForVisionChangers(TileDrawInfo& draw, bool canDoDust);
/// `tileLight`, or the light that the tile makes for itself.
Color DrawTiles_GetLightOverride(const TileDrawInfo& draw);
/// `tileLight` after the coating, the actuator and the shine have had their say.
Color GetFinalLight(const TileDrawInfo& draw);
void DrawTiles_EmitParticles(const TileDrawInfo& draw);

/// Draws the tile in the form that suits its shape. False when it has no sprite, and so no overlays either.
bool DrawTileSprite(TileDrawInfo& draw);
/// The ragged edge between the tile and another soil above it or to its left.
void DrawSoilSeams(const TileDrawInfo& draw);
/// The pieces of a sloped tile.
void DrawSlopedSprite(const TileDrawInfo& draw, SpriteBatch& batch, Color color);
/// The rope that runs on through a platform or a track.
void DrawRopeBehind(const TileDrawInfo& draw);
void DrawTile_MinecartTrack(TileDrawInfo& draw);
void DrawXmasTree(TileDrawInfo& draw);
void DrawSingleTile_Flames(const TileDrawInfo& draw);
/// The glow mask, the glow sprite and the outline.
void DrawTileOverlays(TileDrawInfo& draw);

/// The glow of an outline around a tile that can be used, or nothing when it is not picked or too dark.
std::optional<Color> GetTileOutlineInfo(int x, int y, Color tileLight);

} // namespace sod
