#pragma once

#include <atomic>
#include <span>

#include "engine/graphics/Texture.h"
#include "framework/graphics/GraphicsResource.h"
#include "framework/graphics/SurfaceFormat.h"

namespace sod {

class TextureAtlasDB;
struct TextureAtlasEntry;

class Texture : public GraphicsResource {
public:
    static int CalculateMipLevels(int width, int height = 0, int depth = 0);
    static Point GetSizeForLevel(int width, int height, int level);

    /// The bytes of one row of pixels, or of blocks.
    int GetPitch(int width) const;
    SurfaceFormat Format() const { return _format; }
    int LevelCount() const { return _levelCount; }
    int SortingKey() const { return _sortingKey; }

protected:
    Texture(SurfaceFormat format, int levelCount);

private:
    SurfaceFormat _format;
    int _levelCount;
    int _sortingKey;
};

/// A picture that the sprite batch can draw. It owns no pixels: it is a handle onto a region of an atlas page, a
/// packaged image or given engine textures, resolved when first needed. Resolving is safe on any thread.
class Texture2D : public Texture {
public:
    /// A transparent texture.
    Texture2D(GraphicsDevice* device, int width, int height);
    /// A size and a format with nothing behind them.
    Texture2D(GraphicsDevice* device, int width, int height, bool mipmap, SurfaceFormat format, int arraySize = 1);
    /// A packaged image that is loaded when first drawn.
    Texture2D(std::string sourceAsset, int width, int height);
    /// Wraps engine textures; `color` may be a render target.
    explicit Texture2D(engine::TexturePtr color, engine::TexturePtr alpha = {}, engine::TexturePtr palette = {});
    /// A region of an atlas page. The atlas and the entry must outlive every use of the texture but its destruction.
    Texture2D(TextureAtlasDB& atlas, TextureAtlasEntry& entry);

    /// A fresh id for the sprite batch to group by; the first is 1.
    static int GetBatchId();
    /// Swaps the red and blue bytes of the first `pixelHeight * pixelWidth` pixels.
    static void ConvertToABGR(int pixelHeight, int pixelWidth, std::span<std::uint32_t> pixels);

    Rectangle Bounds() const { return {0, 0, Width, Height}; }

    /// The colour texture, loaded if need be. Null while an asynchronous load runs, and for render targets.
    const engine::TexturePtr& EmberTexture();
    /// What materials bind: the render texture if there is one, else `EmberTexture`.
    const engine::TexturePtr& EmberBindTexture() { return _emberRenderTexture ? _emberRenderTexture : EmberTexture(); }
    const engine::TexturePtr& EmberAlphaTexture() const { return _emberAlphaTexture; }
    const engine::TexturePtr& EmberPalTexture() const { return _emberPalTexture; }
    /// The size of the page or image behind the texture, loaded if need be.
    int EmberTextureWidth();
    int EmberTextureHeight();
    bool IsResolved() const { return _textureLoaded; }

    /// Accepted and ignored: pixels are written through the engine texture.
    template <class Pixels>
    void SetData(const Pixels&, int /*start*/ = 0, int /*length*/ = 0) {}

    /// Drops the engine textures, so that the next use loads them again. Not while a frame is being drawn.
    void ResetLoaded();
    /// Lets go of the render texture that it wraps; it draws as nothing from then on.
    void ReleaseRenderTexture() { _emberRenderTexture.reset(); }
    /// Takes the layers of the atlas page that has just arrived.
    void RefreshAtlasTexture();
    /// To be called after changing `SharedBatching`.
    void RefreshBatchIndex();

    /// While set, pages and packaged images load through the content manager's queue instead of at once.
    static inline std::atomic<bool> ignoreLoad = false;

    /// The size that the game sees.
    const int Width;
    const int Height;
    const int ArraySize;
    const float TexelWidth;
    const float TexelHeight;
    /// The size of the page or image behind the texture, as far as it is known. Render workers read it while
    /// another thread may be resolving the texture.
    std::atomic<int> EmberWidth = 2048;
    std::atomic<int> EmberHeight = 2048;
    float TextureOffsetScale = 0;
    /// Batch with the other textures of the atlas page.
    bool SharedBatching = true;
    /// Without shared batching, be drawn before what the batch already holds.
    bool NonSharedHeadInsert = true;
    TextureAtlasEntry* PackedEntry = nullptr;
    int BatchTextureIndex;

private:
    void Resolve();
    void LoadSourceTexture();
    void LoadCallback(engine::TexturePtr color, engine::TexturePtr alpha, engine::TexturePtr palette);
    void TakePageSize();

    bool loadRequested = false;
    std::atomic<bool> _textureLoaded = false;
    engine::TexturePtr _emberRenderTexture;
    engine::TexturePtr _emberTexture;
    engine::TexturePtr _emberAlphaTexture;
    engine::TexturePtr _emberPalTexture;
    TextureAtlasDB* _textureAtlas = nullptr;
    int _batchTextureIndex;
    std::string _sourceLoadAsset;
};

using TextureRef = ResourceRef<Texture2D>;

} // namespace sod
