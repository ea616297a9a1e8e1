#pragma once

#include <array>
#include <optional>

#include "framework/graphics/SpriteEffects.h"
#include "framework/graphics/Texture2D.h"
#include "framework/graphics/VertexColors.h"

namespace sod {

class EffectPass;
class SpriteBatch;

struct VertexData {
    Vector2 Position;
    sod::Color Color;
    /// On the engine texture, where v grows upwards.
    Vector2 TextureCoordinate;
};

/// The part of a texture that a quad shows, in fractions of the texture's size. A flip swaps the corners.
struct TextureRegion {
    Vector2 topLeft = Vector2::Zero;
    Vector2 bottomRight = Vector2::One;

    static TextureRegion Of(const Texture2D& texture, const std::optional<Rectangle>& source, SpriteEffects effects) {
        TextureRegion region;
        if (source) {
            const Vector2 texel(texture.TexelWidth, texture.TexelHeight);
            region.topLeft = Vector2(source->X, source->Y) * texel;
            region.bottomRight = Vector2(source->X + source->Width, source->Y + source->Height) * texel;
        }
        if (HasFlag(effects, SpriteEffects::FlipVertically)) {
            std::swap(region.topLeft.Y, region.bottomRight.Y);
        }
        if (HasFlag(effects, SpriteEffects::FlipHorizontally)) {
            std::swap(region.topLeft.X, region.bottomRight.X);
        }
        return region;
    }
};

/// One queued quad of a sprite batch. The settings that act on every quad are kept per thread, so what the main
/// thread sets never reaches a render worker.
class SpriteBatchItem {
public:
    /// Makes an axis-aligned quad that shows `Texture` from `tl` to `br`, wherever its atlas has put that part.
    void Set(float x, float y, float w, float h, Color color, Vector2 tl, Vector2 br);
    void Set(float x, float y, float w, float h, const VertexColors& colors, Vector2 tl, Vector2 br);
    /// The same for a quad that starts at (dx, dy) from the anchor (x, y) and is turned about the anchor.
    void Set(float x, float y, float dx, float dy, float w, float h, float sin, float cos, Color color, Vector2 tl,
             Vector2 br);
    void Set(float x, float y, float dx, float dy, float w, float h, float sin, float cos, const VertexColors& colors,
             Vector2 tl, Vector2 br);

    /// Clockwise from the top left.
    std::array<VertexData*, 4> Corners() { return {&vertexTL, &vertexTR, &vertexBR, &vertexBL}; }

    /// Cuts every quad at the top and bottom of `inner` (or at its left and right), fading it out towards `outer`.
    /// The extra pieces always go to the batch that was named first.
    static void EnableClipping(Rectangle inner, Rectangle outer, ResourceRef<SpriteBatch> batcher,
                               bool vertical = true);
    static void DisabledClipping() { clippingEnabled = false; }
    /// Moves every clipping edge out by 2 pixels and back, for drawings that overhang a little.
    static void PushExpandedClippingRegion();
    static void PopExpandedClippingRegion();
    /// Also cuts at all four edges of `region`, after scaling the quads about a centre.
    static void PushClippedImageRegion(Rectangle region, ResourceRef<SpriteBatch> batcher,
                                       bool enableGeometryScale = false, Vector2 geometryScaleCentre = Vector2::Zero,
                                       float geometryScale = 1);
    static void PopClippedImageRegion();
    /// Forgets a batch that is going away.
    static void StopClippingInto(const SpriteBatch& batch);
    /// Puts this thread's settings below back to how they start.
    static void ResetDrawSettings();

    /// Multiplies all four channels of single-colour draws.
    static inline thread_local constinit float ColourScale = 1;
    /// Leave trimmed atlas frames whole and let the material cut them, for passes that sample around a pixel.
    static inline thread_local constinit bool EnableMaterialTrimming = false;
    /// What the next material lets through, in page coordinates.
    static inline thread_local constinit Vector2 MaterialTrimmingMin = Vector2::Zero;
    static inline thread_local constinit Vector2 MaterialTrimmingMax = Vector2::One;
    static inline thread_local constinit bool clippingEnabled = false;
    /// The current clipping; main thread only, and changed only through the operations above.
    static inline constinit bool clippingVertical = false;
    static inline constinit bool clippingHorzontal = false;
    static inline constinit Rectangle clippingInner;
    static inline constinit Rectangle clippingOuter;

    /// Items of one key share a material.
    int BatchKey = 0;
    Texture2D* Texture = nullptr;
    EffectPass* OverloadedEffectPass = nullptr;
    SpriteBatchItem* NextBatchItem = nullptr;
    VertexData vertexTL;
    VertexData vertexTR;
    VertexData vertexBR;
    VertexData vertexBL;

private:
    void Finish(const VertexColors& colors, Vector2 tl, Vector2 br);
    void Clip();
};

} // namespace sod
