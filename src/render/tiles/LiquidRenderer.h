// Turns the amounts of liquid in the cells into smooth shapes, and draws them.
#pragma once

#include "base/core/GameEvent.h"
#include "base/random/UnifiedRandom.h"
#include "content/assets/Asset.h"
#include "content/ids/Limits.h"

namespace sod {

class GameTime;
class SpriteBatch;
class Texture2D;
struct VertexColors;

/// Draws the liquids in one local user's view. Main thread only, but for the colour functions.
class LiquidRenderer {
public:
    static constexpr int ANIMATION_FRAME_COUNT = 16;

    static inline LiquidRenderer* Instance = nullptr;
    /// By style.
    static inline Array<Asset<Texture2D>, Main::maxLiquidTypes> _liquidTextures;

    /// Loads the textures, and makes a renderer if no user has brought one.
    static void LoadContent();
    static void PrepareAssets();

    void Update(const GameTime& gameTime);

    /// Works out the shapes of the liquids in an area of cells. The draws and the questions below are about that area.
    void PrepareDraw(Rectangle drawArea);

    // Both leave the batch flushed and begun anew.
    void DrawNormalLiquids(SpriteBatch& spriteBatch, Vector2 drawOffset, int waterStyle, float globalAlpha,
                           bool isBackgroundDraw);
    void DrawShimmer(SpriteBatch& spriteBatch, Vector2 drawOffset, bool isBackgroundDraw);

    Rectangle GetCachedDrawArea() const { return _drawArea; }
    /// Whether there is nothing to draw.
    bool IsDry() const { return _isDry; }
    /// Whether the cell shows liquid that is not a surface; true outside the area.
    bool HasFullWater(int x, int y) const;
    /// The level of liquid that the cell shows, from 0 to 1.
    float GetVisibleLiquid(int x, int y) const;

    /// Copies the wave mask into the texture, a column of cells to a row, and replaces one that is too small.
    void SetWaveMaskData(std::shared_ptr<Texture2D>& texture) const;

    // The colours of shimmer, which roll over the world in waves. Positions are in cells.
    static float GetShimmerWave(float worldPositionX, float worldPositionY);
    static Color GetShimmerColor(float worldPositionX, float worldPositionY, float opacity);
    static Vector4 GetShimmerBaseColor(float worldPositionX, float worldPositionY);
    static void SetShimmerVertexColors(VertexColors& colors, float opacity, int x, int y);

    // The sparkles on it; `top` is for the pieces at its edges.
    static int GetShimmerFrame(bool top, float worldPositionX, float worldPositionY);
    static float GetShimmerGlitterOpacity(bool top, float worldPositionX, float worldPositionY);
    static Color GetShimmerGlitterColor(bool top, float worldPositionX, float worldPositionY);
    static Color GetShimmerGlitterColor(bool top, float worldPositionX, float worldPositionY, float opacity);
    static void SetShimmerVertexColors_Sparkle(VertexColors& colors, float opacity, int x, int y, bool top);
    static std::uint32_t SimpleWhiteNoise(std::uint32_t x, std::uint32_t y);

    /// Raised with the wave mask and its area after every preparation.
    GameEvent<std::span<Color>, Rectangle> WaveFilters;

    /// What is known of a cell while the shapes are worked out. The walls are fractions of the cell.
    struct LiquidCache {
        float LiquidLevel = 0;
        float VisibleLiquidLevel = 0;
        float Opacity = 1;
        bool IsSolid = false;
        bool IsFilm = false;
        bool IsHalfBrick = false;
        bool HasLiquid = false;
        bool HasVisibleLiquid = false;
        bool HasWall = false;
        Point FrameOffset;
        bool HasLeftEdge = false;
        bool HasRightEdge = false;
        bool HasTopEdge = false;
        bool HasBottomEdge = false;
        float LeftWall = 0;
        float RightWall = 0;
        float BottomWall = 0;
        float TopWall = 0;
        float VisibleLeftWall = 0;
        float VisibleRightWall = 0;
        float VisibleBottomWall = 0;
        float VisibleTopWall = 0;
        std::uint8_t Type = 0;
        std::uint8_t VisibleType = 0;
    };

    /// The sprite of a cell.
    struct LiquidDrawCache {
        Rectangle SourceRectangle;
        Vector2 LiquidOffset;
        bool IsVisible = false;
        float Opacity = 0;
        /// What is left of it at the bottom of the cell.
        float ShareAtFoot = 1;
        std::uint8_t Type = 0;
        bool IsSurfaceLiquid = false;
    };

private:
    /// A sprite of shimmer and the cell it is in.
    struct SpecialLiquidDrawCache : LiquidDrawCache {
        int X = 0;
        int Y = 0;
    };

    void FillDrawCache();
    void SpawnLavaBubbles();
    Rectangle AnimatedSource(const LiquidDrawCache& sprite, int x, int y) const;
    int DrawIndex(int x, int y) const { return (x - _drawArea.X) * _drawArea.Height + y - _drawArea.Y; }

    // All column by column, and only ever growing. The cache has a margin around the draw area.
    List<LiquidCache> _cache;
    List<LiquidDrawCache> _drawCache;
    List<Color> _waveMask;
    List<SpecialLiquidDrawCache> _drawCacheForShimmer;

    Rectangle _drawArea;
    UnifiedRandom _random;
    float _frameState = 0;
    bool _isDry = false;
    int _animationFrame = 0;
};

} // namespace sod
