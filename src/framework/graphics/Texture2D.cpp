/*
 * Implements texture handles whose engine textures arrive on first use. EmberTexture calls
 * Resolve, which takes the layers from an atlas page or loads a packaged image, at once or through
 * a queue depending on ignoreLoad. Both ways end by raising _textureLoaded, which ResetLoaded
 * lowers again to start over. One lock guards these changes, and the batch index decides whether a
 * texture is grouped with its atlas page or by itself.
 */
#include "framework/graphics/Texture2D.h"

#include "framework/content/ContentManager.h"
#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/TextureAtlasDB.h"

namespace sod {
namespace {

// Constant initialization sets both counters before any dynamic initializer runs, so textures
// built by static objects also get proper numbers.
constinit std::atomic<int> _lastSortingKey = 0;
constinit std::atomic<int> _nextTextureId = 0;

/// One lock for all textures, because those of one atlas page load the same page. Nothing waits for another thread
/// while holding it.
std::recursive_mutex resolveMutex;

int CheckedSide(int side, const char* message) {
    if (side < 1) {
        throw ArgumentOutOfRangeException(message);
    }
    return side;
}

int WidthOf(const engine::TexturePtr& color, const engine::TexturePtr& alpha) {
    return Max(color ? color->width() : 0, alpha ? alpha->width() : 0);
}

int HeightOf(const engine::TexturePtr& color, const engine::TexturePtr& alpha) {
    return Max(color ? color->height() : 0, alpha ? alpha->height() : 0);
}

} // namespace

Texture::Texture(SurfaceFormat format, int levelCount)
    : _format(format), _levelCount(levelCount), _sortingKey(++_lastSortingKey) {}

int Texture::CalculateMipLevels(int width, int height, int depth) {
    // The bit width counts the halvings down to 1: a longest side of 256 gives 9 levels, from 256
    // to 1. The 1 in the list gives one level even for sizes of zero.
    return std::bit_width(static_cast<unsigned>(std::max({width, height, depth, 1})));
}

Point Texture::GetSizeForLevel(int width, int height, int level) {
    // Shifting an int by 32 or more is undefined, hence the clamp. A size of 100 by 3 at level 2
    // is 25 by 1, since no side drops below one.
    const int halvings = Clamp(level, 0, 31);
    return {Max(width >> halvings, 1), Max(height >> halvings, 1)};
}

int Texture::GetPitch(int width) const {
    // A partly filled block still takes its full bytes: a Dxt1 row of 10 pixels needs 3 blocks, or
    // 24 bytes.
    const int units = GraphicsExtensions::IsCompressedFormat(_format) ? (width + 3) / 4 : width;
    return units * GraphicsExtensions::GetSize(_format);
}

// Members are initialized in the order of their declaration, so BatchTextureIndex has to stay
// declared before _batchTextureIndex, which copies it.
Texture2D::Texture2D(GraphicsDevice*, int width, int height, bool mipmap, SurfaceFormat format, int arraySize)
    : Texture(format, mipmap ? CalculateMipLevels(width, height) : 1),
      Width(CheckedSide(width, "Texture width must be greater than zero")),
      Height(CheckedSide(height, "Texture height must be greater than zero")), ArraySize(arraySize),
      TexelWidth(1.0f / static_cast<float>(width)), TexelHeight(1.0f / static_cast<float>(height)),
      BatchTextureIndex(GetBatchId()), _batchTextureIndex(BatchTextureIndex) {
    if (BatchingHost::LogMaterialCreation()) {
        Log::Message("Created");
    }
}

Texture2D::Texture2D(GraphicsDevice* device, int width, int height)
    : Texture2D(device, width, height, false, SurfaceFormat::Color) {
    LoadCallback(engine::Texture::Create(width, height), nullptr, nullptr);
}

Texture2D::Texture2D(std::string sourceAsset, int width, int height)
    : Texture2D(nullptr, width, height, false, SurfaceFormat::Color) {
    _sourceLoadAsset = std::move(sourceAsset);
    EmberWidth = width;
    EmberHeight = height;
}

Texture2D::Texture2D(engine::TexturePtr color, engine::TexturePtr alpha, engine::TexturePtr palette)
    : Texture2D(nullptr, WidthOf(color, alpha), HeightOf(color, alpha), false, SurfaceFormat::Color) {
    // The sizes and the kind must be read before `color` is moved from. A render target goes to
    // its own field, so EmberTexture stays null for it. At least one of colour and alpha must have
    // a size, or the delegated constructor throws.
    EmberWidth = WidthOf(color, nullptr);
    EmberHeight = HeightOf(color, nullptr);
    const bool renderTarget = color && color->kind() == engine::Texture::Kind::RenderTarget;
    (renderTarget ? _emberRenderTexture : _emberTexture) = std::move(color);
    _emberAlphaTexture = std::move(alpha);
    _emberPalTexture = std::move(palette);
    _textureLoaded = true;
}

Texture2D::Texture2D(TextureAtlasDB& atlas, TextureAtlasEntry& entry)
    : Texture2D(nullptr, entry.TextureWidth, entry.TextureHeight, false, SurfaceFormat::Color) {
    const std::lock_guard lock(resolveMutex);
    // The entry and the atlas have to be set before the next two calls, which look up the page
    // through them.
    PackedEntry = &entry;
    _textureAtlas = &atlas;
    TakePageSize();
    RefreshBatchIndex();
    if (entry.AttachedTexture) {
        // An earlier attachment is only logged; the entry then points to this texture.
        Log::Error("Texture is already attached");
    }
    entry.AttachedTexture = this;
}

int Texture2D::GetBatchId() {
    return ++_nextTextureId;
}

void Texture2D::ConvertToABGR(int pixelHeight, int pixelWidth, std::span<std::uint32_t> pixels) {
    const std::size_t count = static_cast<std::size_t>(Max(pixelHeight, 0)) * Max(pixelWidth, 0);
    // The count is cut to the span, and a negative side counts as zero. Green and alpha stay in
    // place: 0x11223344 becomes 0x11443322, and a second pass restores it.
    for (std::uint32_t& pixel : pixels.first(std::min(count, pixels.size()))) {
        pixel = (pixel & 0xFF00FF00) | (pixel & 0xFF) << 16 | (pixel >> 16 & 0xFF);
    }
}

const engine::TexturePtr& Texture2D::EmberTexture() {
    // Checked without the lock to keep the usual path cheap. The loaders raise this flag after
    // storing the textures, so whoever sees it set also sees them.
    if (!_textureLoaded) {
        Resolve();
    }
    return _emberTexture;
}

int Texture2D::EmberTextureWidth() {
    // Called only for its load; an atlas texture then reports the size listed for its page.
    EmberTexture();
    const std::lock_guard lock(resolveMutex);
    return _textureAtlas ? _textureAtlas->TextureWidth[PackedEntry->AtlasIndex] : EmberWidth.load();
}

int Texture2D::EmberTextureHeight() {
    EmberTexture();
    const std::lock_guard lock(resolveMutex);
    return _textureAtlas ? _textureAtlas->TextureHeight[PackedEntry->AtlasIndex] : EmberHeight.load();
}

void Texture2D::Resolve() {
    const std::lock_guard lock(resolveMutex);
    // Another thread may have finished the load while this one waited for the lock.
    if (_textureLoaded) {
        return;
    }
    if (_textureAtlas && ignoreLoad) {
        _textureAtlas->LoadTexturesAsync(PackedEntry->AtlasIndex);
    } else if (_textureAtlas) {
        RefreshAtlasTexture();
    } else if (!_sourceLoadAsset.empty()) {
        LoadSourceTexture();
    }
}

// Takes the lock again when called from Resolve, which is why the mutex is recursive. A page
// without a colour layer still counts as loaded, and the size known before is kept.
void Texture2D::RefreshAtlasTexture() {
    const std::lock_guard lock(resolveMutex);
    if (!_textureAtlas || _textureLoaded) {
        return;
    }
    const int page = PackedEntry->AtlasIndex;
    _emberTexture = _textureAtlas->AltlasTexture(page);
    _emberAlphaTexture = _textureAtlas->AltlasAlphaTexture(page);
    _emberPalTexture = _textureAtlas->AltlasPalTexture(page);
    if (_emberTexture) {
        EmberWidth = _emberTexture->width();
        EmberHeight = _emberTexture->height();
    }
    _textureLoaded = true;
}

void Texture2D::LoadSourceTexture() {
    const std::string& path = _sourceLoadAsset;
    if (!ignoreLoad) {
        LoadCallback(ContentManager::LoadEmberResource(path), ContentManager::LoadEmberResource(path + "_A"),
                     ContentManager::LoadEmberResource(path + "_P"));
    } else if (!loadRequested) {
        loadRequested = true;
        // The content manager keeps its source textures for the whole run, so this one outlives the request.
        ContentManager::LoadEmberTexturePageAsync(
            path, path + "_A", path + "_P", 0,
            [this](auto color, auto alpha, auto palette, int) { LoadCallback(color, alpha, palette); });
    }
}

// Stores the three layers of an image, whether loaded at once or from the queue. A missing colour
// layer is replaced by the content manager's empty texture and the earlier size stays, so the
// failed load is not repeated at every use.
void Texture2D::LoadCallback(engine::TexturePtr color, engine::TexturePtr alpha, engine::TexturePtr palette) {
    const std::lock_guard lock(resolveMutex);
    if (color) {
        // Measured before the move below empties `color`.
        EmberWidth = WidthOf(color, alpha);
        EmberHeight = HeightOf(color, alpha);
    } else {
        Log::Warning("Missing texture {}", _sourceLoadAsset);
    }
    _emberTexture = color ? std::move(color) : ContentManager::Empty();
    _emberAlphaTexture = std::move(alpha);
    _emberPalTexture = std::move(palette);
    _textureLoaded = true;
}

// The render texture is left alone, because nothing here could load it again. Atlas textures go
// back to the page size in the atlas tables until the page is resolved.
void Texture2D::ResetLoaded() {
    const std::lock_guard lock(resolveMutex);
    _textureLoaded = false;
    _emberTexture.reset();
    _emberAlphaTexture.reset();
    _emberPalTexture.reset();
    if (_textureAtlas) {
        TakePageSize();
    }
    RefreshBatchIndex();
}

void Texture2D::TakePageSize() {
    EmberWidth = _textureAtlas->TextureWidth[PackedEntry->AtlasIndex];
    EmberHeight = _textureAtlas->TextureHeight[PackedEntry->AtlasIndex];
}

void Texture2D::RefreshBatchIndex() {
    const bool sharesPage = _textureAtlas && SharedBatching;
    // Textures of one page share its number and can be batched together. The texture's own id is
    // kept apart, so that turning sharing off brings it back.
    BatchTextureIndex = sharesPage ? _textureAtlas->BatchTextureIndex[PackedEntry->AtlasIndex] : _batchTextureIndex;
}

} // namespace sod
