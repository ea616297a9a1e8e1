/*
 * Collects textured quads between Begin and End and passes them to a batcher. The Draw overloads
 * all narrow down to two templates, one for a position with a scale and one for a destination
 * rectangle; each takes a linked item, fills it, and in immediate mode has it drawn at once. Begin
 * fixes the sort mode, effect and grouping that the later calls rely on, and End hands the queue
 * over. A list of the live batches allows all of them to be reset together.
 */
#include "framework/graphics/SpriteBatch.h"

#include "engine/graphics/Graphics.h"
#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/ShaderEffects.h"
#include "framework/graphics/SpriteBatcher.h"

namespace sod {
namespace {

// Batches held by other statics unregister during exit, so the list must outlast them all.
[[clang::no_destroy]] constinit std::vector<SpriteBatch*> liveBatches;

// The origin is the offset from the quad's top left corner to the anchor, in destination pixels.
// Without rotation it is simply subtracted, so an anchor at 100 with an origin of 8 starts the
// quad at 92 and no sine or cosine is needed. With rotation the offset of -8 is passed on
// separately, because the quad has to turn about the anchor.
template <class Tint>
void SetQuad(SpriteBatchItem& item, Vector2 anchor, Vector2 origin, Vector2 size, float rotation, const Tint& tint,
             TextureRegion region) {
    if (rotation == 0) {
        item.Set(anchor.X - origin.X, anchor.Y - origin.Y, size.X, size.Y, tint, region.topLeft, region.bottomRight);
        return;
    }
    item.Set(anchor.X, anchor.Y, -origin.X, -origin.Y, size.X, size.Y, std::sin(rotation), std::cos(rotation), tint,
             region.topLeft, region.bottomRight);
}

/// Whether its image is still to come, and nobody minds.
bool IsLate(Texture2D& texture) {
    // The order of the tests matters: the engine is asked about an image only while late parts are
    // tolerated and only when there is an image to ask about.
    return BatchingHost::ArePartsLate && texture.EmberTexture() != nullptr &&
           !engine::Graphics::ReadyLater(texture.EmberTexture());
}

/// Takes one axis of an origin from source pixels to destination pixels.
float StretchOrigin(float origin, int destinationSize, int sourceSize, float texelSize) {
    // An origin of 5 in a source 20 wide, drawn 40 wide, becomes 5 * 40 / 20 = 10. A source size
    // of 0 stands for the whole texture, whose texel size of 1/20 gives the same 10; it also keeps
    // an empty source from dividing by zero.
    const float stretched = origin * static_cast<float>(destinationSize);
    return sourceSize != 0 ? stretched / static_cast<float>(sourceSize) : stretched * texelSize;
}

} // namespace

SpriteBatch::SpriteBatch(ResourceRef<GraphicsDevice> device)
    : _batcher(std::make_unique<SpriteBatcher>(*device)), _spritePass(SpriteEffect::Pass()) {
    graphicsDevice = &*device;
    liveBatches.push_back(this);
}

SpriteBatch::~SpriteBatch() {
    std::erase(liveBatches, this);
    // Clipping may still name this batch as the one that receives its extra pieces, so that link
    // has to go along with the batch.
    SpriteBatchItem::StopClippingInto(*this);
}

void SpriteBatch::Begin(SpriteSortMode sortMode, const BlendState*, const SamplerState*, const DepthStencilState*,
                        const RasterizerState*, Effect* effect, const std::optional<Matrix>&, bool defferedBatch) {
    // This is tested before any member changes, so a second Begin leaves the running batch with
    // its own mode and effect.
    if (_beginCalled) {
        Log::Error("End must be called before calling Begin.");
        throw InvalidOperationException("Begin cannot be called again until End has been successfully called.");
    }
    // Grouping needs the caller's wish, the host's consent and deferred mode together. Immediate
    // sprites are drawn one call at a time, which leaves nothing to group.
    BatchDeffered = defferedBatch && BatchingHost::EnableBatching() && sortMode == SpriteSortMode::Deferred;
    _sortMode = sortMode;
    _effect = effect;
    // Immediate sprites are drawn during the Draw calls, so the pass must be in place before the
    // first one; deferred batches apply it in End.
    if (sortMode == SpriteSortMode::Immediate) {
        _spritePass->Apply();
    }
    _beginCalled = true;
}

void SpriteBatch::Begin(SpriteSortMode sortMode, bool, bool defferedBatch) {
    Begin(sortMode, nullptr, nullptr, nullptr, nullptr, nullptr, std::nullopt, defferedBatch);
}

void SpriteBatch::End() {
    if (!_beginCalled) {
        Log::Error("Begin must be called before calling End.");
        return;
    }
    // Cleared before drawing, so that the batch can begin again even if the drawing throws.
    _beginCalled = false;
    // In immediate mode Begin has applied the pass already, and applying it again would replace
    // one that was bound in between.
    if (_sortMode != SpriteSortMode::Immediate) {
        _spritePass->Apply();
    }
    _batcher->DrawBatch(_effect);
}

void SpriteBatch::Flush() {
    _batcher->FlushBatches();
}

void SpriteBatch::StartPicture() {
    _batcher->StartPicture();
}

void SpriteBatch::EndPictures() {
    _batcher->EndPictures();
}

// This must follow the filling of an item, since inserting one only links it. Code that takes an
// item from InsertNewBatchItem and fills it by hand has to make this call itself to keep immediate
// mode immediate.
void SpriteBatch::FlushIfNeeded() {
    if (_sortMode == SpriteSortMode::Immediate) {
        _batcher->DrawImmediateBatch(_effect);
    }
}

void SpriteBatch::AbandonAll() {
    for (SpriteBatch* batch : liveBatches) {
        batch->_batcher->Abandon();
        // Begin sets the sort mode, the effect and the grouping flag anew, so they may stay stale
        // here. The head-insert flag and the overriding pass are left alone by Begin and would
        // leak into the next batch.
        batch->_beginCalled = false;
        batch->BatchDefferedHeadInsert = false;
        batch->OverloadedEffectPass = nullptr;
    }
}

SpriteBatchItem& SpriteBatch::InsertNewBatchItem(TextureRef texture) {
    SpriteBatchItem& item = _batcher->CreateBatchItem();
    // The item's Set reads this texture to find its place on an atlas page, so it must be assigned
    // before the caller fills the quad.
    item.Texture = &*texture;
    item.OverloadedEffectPass = OverloadedEffectPass;
    // The pass sits above the low 16 bits: texture index 5 with pass index 2 gives 5 + 131072 =
    // 131077. Texture indices must stay below 65536, or keys of different pairs could coincide.
    item.BatchKey = texture->BatchTextureIndex + (OverloadedEffectPass ? OverloadedEffectPass->BatchIndex << 16 : 0);
    if (BatchDeffered) {
        // A texture's own wish to go in front counts only when it does not share its batching with
        // others; the batch's flag applies to both kinds.
        _batcher->LinkToGroup(item,
                              BatchDefferedHeadInsert || (!texture->SharedBatching && texture->NonSharedHeadInsert));
    } else {
        _batcher->LinkToTail(item);
    }
    return item;
}

// Size and origin are both scaled, so the origin keeps marking the same spot of the image. A 10 by
// 20 source with origin (5, 10) and scale 2 makes a 20 by 40 quad that starts 10 left of and 20
// above the position. A late texture is turned away before an item is inserted, because an
// inserted item must be filled.
template <class Tint>
void SpriteBatch::QueueSprite(Texture2D& texture, Vector2 position, Source source, const Tint& tint, float rotation,
                              Vector2 origin, Vector2 scale, SpriteEffects effects) {
    if (IsLate(texture)) {
        return;
    }
    const Vector2 size = source ? Vector2(source->Width, source->Height) : Vector2(texture.Width, texture.Height);
    SetQuad(InsertNewBatchItem(texture), position, origin * scale, size * scale, rotation, tint,
            TextureRegion::Of(texture, source, effects));
    FlushIfNeeded();
}

// The destination's X and Y say where the origin lands, which is the top left corner only for a
// zero origin. With a 40 by 40 destination at (100, 50), a 20 by 20 source and origin (10, 10),
// the origin stretches to (20, 20) and the unrotated quad starts at (80, 30).
template <class Tint>
void SpriteBatch::QueueStretched(Texture2D& texture, Rectangle destination, Source source, const Tint& tint,
                                 float rotation, Vector2 origin, SpriteEffects effects) {
    if (IsLate(texture)) {
        return;
    }
    origin.X = StretchOrigin(origin.X, destination.Width, source ? source->Width : 0, texture.TexelWidth);
    origin.Y = StretchOrigin(origin.Y, destination.Height, source ? source->Height : 0, texture.TexelHeight);
    SetQuad(InsertNewBatchItem(texture), Vector2(destination.X, destination.Y), origin,
            Vector2(destination.Width, destination.Height), rotation, tint,
            TextureRegion::Of(texture, source, effects));
    FlushIfNeeded();
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Color color) {
    QueueSprite(*texture, position, std::nullopt, color, 0, Vector2::Zero, Vector2::One, SpriteEffects::None);
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Source source, Color color, SpriteEffects effects) {
    QueueSprite(*texture, position, source, color, 0, Vector2::Zero, Vector2::One, effects);
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Source source, const VertexColors& colors,
                       SpriteEffects effects) {
    QueueSprite(*texture, position, source, colors, 0, Vector2::Zero, Vector2::One, effects);
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Source source, Color color, float rotation, Vector2 origin,
                       Vector2 scale, SpriteEffects effects, float) {
    QueueSprite(*texture, position, source, color, rotation, origin, scale, effects);
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Source source, Color color, float rotation, Vector2 origin,
                       float scale, SpriteEffects effects, float) {
    QueueSprite(*texture, position, source, color, rotation, origin, {scale, scale}, effects);
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Source source, const VertexColors& colors, float rotation,
                       Vector2 origin, Vector2 scale, SpriteEffects effects, float) {
    QueueSprite(*texture, position, source, colors, rotation, origin, scale, effects);
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Source source, const VertexColors& colors, float rotation,
                       Vector2 origin, float scale, SpriteEffects effects, float) {
    QueueSprite(*texture, position, source, colors, rotation, origin, {scale, scale}, effects);
}

void SpriteBatch::Draw(TextureRef texture, Vector2 position, Color color, float rotation, Vector2 origin, float scale) {
    QueueSprite(*texture, position, std::nullopt, color, rotation, origin, {scale, scale}, SpriteEffects::None);
}

void SpriteBatch::Draw(TextureRef texture, Rectangle destination, Color color) {
    QueueStretched(*texture, destination, std::nullopt, color, 0, Vector2::Zero, SpriteEffects::None);
}

void SpriteBatch::Draw(TextureRef texture, Rectangle destination, Source source, Color color) {
    QueueStretched(*texture, destination, source, color, 0, Vector2::Zero, SpriteEffects::None);
}

void SpriteBatch::Draw(TextureRef texture, Rectangle destination, Source source, Color color, float rotation,
                       Vector2 origin, SpriteEffects effects, float) {
    QueueStretched(*texture, destination, source, color, rotation, origin, effects);
}

void SpriteBatch::Draw(TextureRef texture, Rectangle destination, Source source, const VertexColors& colors,
                       float rotation, Vector2 origin, SpriteEffects effects, float) {
    QueueStretched(*texture, destination, source, colors, rotation, origin, effects);
}

void SpriteBatch::Draw(TextureRef texture, const SpriteDrawOptions& options) {
    // Equal answers mean that both were given or neither was.
    if (options.position.has_value() == options.destinationRectangle.has_value()) {
        throw InvalidOperationException("Expected drawRectangle or position, but received neither or both.");
    }
    // The lambda is generic because the two tints must keep their types: a single colour is
    // multiplied by the thread's ColourScale when the item is set, while corner colours are used
    // as they are.
    const auto queue = [&](const auto& tint) {
        if (options.position) {
            QueueSprite(*texture, *options.position, options.sourceRectangle, tint, options.rotation, options.origin,
                        options.scale, options.effects);
        } else {
            // The scale option plays no part here, as the rectangle already fixes the size.
            QueueStretched(*texture, *options.destinationRectangle, options.sourceRectangle, tint, options.rotation,
                           options.origin, options.effects);
        }
    };
    if (options.cornerColors) {
        queue(*options.cornerColors);
    } else {
        queue(options.color);
    }
}

} // namespace sod
