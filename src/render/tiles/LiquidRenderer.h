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
    /// Whether the cell shows liquid that is not a still surface; true outside the area.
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

    /// What is known of a cell while the shapes are worked out.
    struct LiquidCache {
        /// Whether it has no room for liquid.
        bool IsBlock() const { return IsSolid && !IsHalfBrick && Slope == 0; }

        /// How much of its next move it has made.
        float Progress = 0;
        float LiquidLevel = 0;
        float VisibleLiquidLevel = 0;
        /// The same as the outline counts it.
        float Fullness = 0;
        bool IsSolid = false;
        bool IsHalfBrick = false;
        bool HasLiquid = false;
        bool HasVisibleLiquid = false;
        /// 1 if it falls to the right, 2 to the left.
        std::uint8_t Slope = 0;
        std::uint8_t Type = 0;
    };

    /// A sprite in a cell.
    struct LiquidDrawCache {
        int X = 0;
        int Y = 0;
        Rectangle SourceRectangle;
        Vector2 LiquidOffset;
        std::uint8_t Type = 0;
        bool IsSurfaceLiquid = false;
    };

private:
    void FillDrawCache();
    void SpawnLavaBubbles();
    Rectangle AnimatedSource(const LiquidDrawCache& sprite) const;
    const LiquidCache& CellAt(int x, int y) const;

    // Column by column, and only ever growing. The cache has a margin around the draw area.
    List<LiquidCache> _cache;
    List<Color> _waveMask;

    // Column by column as well, with several sprites in one cell.
    List<LiquidDrawCache> _drawCache;
    List<LiquidDrawCache> _drawCacheForShimmer;

    Rectangle _drawArea;
    UnifiedRandom _random;
    float _frameState = 0;
    bool _isDry = false;
    int _animationFrame = 0;
};

} // namespace sod
