#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "framework/graphics/RenderStates.h"
#include "framework/graphics/SpriteEffects.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "framework/graphics/VertexColors.h"

namespace sod {

class Effect;
class EffectPass;
class SpriteBatcher;
class SpriteBatchItem;

enum class SpriteSortMode { Deferred = 0, Immediate = 1 };

/// The arguments of a draw that names only what it needs. Exactly one of the first two must be given.
struct SpriteDrawOptions {
    std::optional<Vector2> position = std::nullopt;
    std::optional<Rectangle> destinationRectangle = std::nullopt;
    std::optional<Rectangle> sourceRectangle = std::nullopt;
    Vector2 origin = Vector2::Zero;
    float rotation = 0;
    Vector2 scale = Vector2::One;
    Color color = Color::White;
    /// Used in place of `color`.
    std::optional<VertexColors> cornerColors = std::nullopt;
    SpriteEffects effects = SpriteEffects::None;
};

/// Queues textured quads and text between `Begin` and `End`; `Flush` hands what has ended to the engine.
///
/// Nothing is sorted by depth. A deferred batch draws all sprites of one texture page (and overriding pass) together,
/// the pages in the order they first appear; pass `defferedBatch = false` to keep the order of the calls. The render
/// states, the matrix and the layer depths are accepted and have no effect. A texture or font may be given as a
/// pointer, a reference or a shared pointer; a source of `std::nullopt` is the whole texture.
///
/// One thread at a time may queue; only the main thread begins, ends and flushes.
class SpriteBatch : public GraphicsResource {
public:
    using Source = const std::optional<Rectangle>&;

    explicit SpriteBatch(ResourceRef<GraphicsDevice> device);
    ~SpriteBatch() override;

    /// Throws when the batch is already begun.
    void Begin(SpriteSortMode sortMode = SpriteSortMode::Deferred, const BlendState* blendState = nullptr,
               const SamplerState* samplerState = nullptr, const DepthStencilState* depthStencilState = nullptr,
               const RasterizerState* rasterizerState = nullptr, Effect* effect = nullptr,
               const std::optional<Matrix>& transformMatrix = std::nullopt, bool defferedBatch = true);
    void Begin(SpriteSortMode sortMode, bool useTransformMatrix, bool defferedBatch);
    /// Logs an error when the batch is not begun.
    void End();
    void Flush();
    /// In immediate mode, builds what is queued with the pass and textures bound now.
    void FlushIfNeeded();
    bool IsBegun() const { return _beginCalled; }
    /// Drops what every batch has queued and leaves them all idle, after drawing has failed half-way.
    static void AbandonAll();

    /// Queues an item for the caller to fill. It stays valid until the batch ends.
    SpriteBatchItem& InsertNewBatchItem(TextureRef texture);

    void Draw(TextureRef texture, Vector2 position, Color color);
    void Draw(TextureRef texture, Vector2 position, Source source, Color color, SpriteEffects effects = {});
    void Draw(TextureRef texture, Vector2 position, Source source, const VertexColors& colors,
              SpriteEffects effects = {});

    /// `origin` is the point of the source, in its pixels, that lands on `position` and stays put under flips.
    void Draw(TextureRef texture, Vector2 position, Source source, Color color, float rotation, Vector2 origin,
              Vector2 scale, SpriteEffects effects = {}, float layerDepth = 0);
    void Draw(TextureRef texture, Vector2 position, Source source, Color color, float rotation, Vector2 origin,
              float scale, SpriteEffects effects = {}, float layerDepth = 0);
    void Draw(TextureRef texture, Vector2 position, Source source, const VertexColors& colors, float rotation,
              Vector2 origin, Vector2 scale, SpriteEffects effects = {}, float layerDepth = 0);
    void Draw(TextureRef texture, Vector2 position, Source source, const VertexColors& colors, float rotation,
              Vector2 origin, float scale, SpriteEffects effects = {}, float layerDepth = 0);
    void Draw(TextureRef texture, Vector2 position, Color color, float rotation, Vector2 origin, float scale);

    /// Stretches the source over the destination.
    void Draw(TextureRef texture, Rectangle destination, Color color);
    void Draw(TextureRef texture, Rectangle destination, Source source, Color color);
    void Draw(TextureRef texture, Rectangle destination, Source source, Color color, float rotation, Vector2 origin,
              SpriteEffects effects = {}, float layerDepth = 0);
    void Draw(TextureRef texture, Rectangle destination, Source source, const VertexColors& colors, float rotation,
              Vector2 origin, SpriteEffects effects = {}, float layerDepth = 0);

    void Draw(TextureRef texture, const SpriteDrawOptions& options);

    /// Text draws throw when the batch is not begun. `start` and `end` are byte indices, both included.
    void DrawString(FontRef font, std::string_view text, Vector2 position, Color color);
    void DrawString(FontRef font, std::string_view text, Vector2 position, Color color, float rotation, Vector2 origin,
                    float scale, SpriteEffects effects = {}, float layerDepth = 0);
    void DrawString(FontRef font, std::string_view text, Vector2 position, Color color, float rotation, Vector2 origin,
                    Vector2 scale, SpriteEffects effects = {}, float layerDepth = 0);
    void DrawString(FontRef font, std::string_view text, int start, int end, Vector2 position, Color color,
                    float rotation, Vector2 origin, Vector2 scale, SpriteEffects effects = {}, float layerDepth = 0);
    /// Draws every glyph once per offset, which makes outlines and shadows. An offset grows with the text.
    void DrawString(FontRef font, std::string_view text, Vector2 position, Color color, float rotation, Vector2 origin,
                    Vector2 scale, std::span<const Vector2> offsets);
    void DrawString(FontRef font, std::string_view text, int start, int end, Vector2 position, Color color,
                    float rotation, Vector2 origin, Vector2 scale, std::span<const Vector2> offsets);
    /// Aligns the shorter lines with the widest one.
    void DrawStringMultiLineRight(FontRef font, std::string_view text, Vector2 position, Color color, float rotation,
                                  Vector2 origin, Vector2 scale, SpriteEffects effects = {}, float layerDepth = 0,
                                  std::span<const Vector2> offsets = {});
    void DrawStringMultiLineCentre(FontRef font, std::string_view text, Vector2 position, Color color, float rotation,
                                   Vector2 origin, Vector2 scale, SpriteEffects effects = {}, float layerDepth = 0,
                                   std::span<const Vector2> offsets = {});

    /// The sprites from here on make up one picture, which grouping by page must not take apart: none of them is drawn
    /// under an earlier one, except those put before all the others.
    void StartPicture();
    void EndPictures();

    /// Grouping by page is on for the current `Begin`.
    bool BatchDeffered = false;
    /// While set, a page that the batch does not hold yet is drawn before all the others.
    bool BatchDefferedHeadInsert = false;
    /// While set, new sprites are drawn with this pass instead of the batch's effect.
    EffectPass* OverloadedEffectPass = nullptr;

private:
    template <class Tint>
    void QueueSprite(Texture2D& texture, Vector2 position, Source source, const Tint& tint, float rotation,
                     Vector2 origin, Vector2 scale, SpriteEffects effects);
    template <class Tint>
    void QueueStretched(Texture2D& texture, Rectangle destination, Source source, const Tint& tint, float rotation,
                        Vector2 origin, SpriteEffects effects);
    void CheckValid() const;

    std::unique_ptr<SpriteBatcher> _batcher;
    SpriteSortMode _sortMode = SpriteSortMode::Deferred;
    Effect* _effect = nullptr;
    bool _beginCalled = false;
    EffectPass* _spritePass;
};

} // namespace sod
