#pragma once

#include <functional>
#include <mutex>
#include <string_view>
#include <unordered_map>

#include "engine/graphics/Texture.h"

namespace sod {

class Effect;
class GameServiceContainer;
class SoundEffect;
class SpriteFont;
class Texture2D;

/// Loads textures, fonts, effects and sounds by name from the packaged resources. Textures and fonts may be loaded on
/// any thread without waiting for the main one, because their pixels are only read when they are first rasterised.
class ContentManager {
public:
    using PageCallback =
        std::function<void(engine::TexturePtr color, engine::TexturePtr alpha, engine::TexturePtr palette, int page)>;

    explicit ContentManager(GameServiceContainer* serviceProvider = nullptr, std::string rootDirectory = {});
    ~ContentManager();
    ContentManager(const ContentManager&) = delete;
    ContentManager& operator=(const ContentManager&) = delete;

    /// The content at "Content/" + `assetName`; null for a type that is not served.
    template <class T>
    std::shared_ptr<T> Load(std::string_view assetName) {
        const std::string path = ResourcePath(assetName);
        if constexpr (std::is_same_v<T, Texture2D>) {
            return LoadTexture2D(path);
        } else if constexpr (std::is_same_v<T, Effect>) {
            return LoadEffect(path);
        } else if constexpr (std::is_same_v<T, SpriteFont>) {
            return LoadSpriteFont(path);
        } else if constexpr (std::is_same_v<T, SoundEffect>) {
            return LoadSoundEffect(path);
        } else {
            return nullptr;
        }
    }

    /// One texture per path, whatever its case and slashes. A missing image gives an empty 1 by 1 texture.
    std::shared_ptr<Texture2D> LoadTexture2D(const std::string& path);
    /// Throws, naming the file, when the font is missing or damaged.
    std::shared_ptr<SpriteFont> LoadSpriteFont(const std::string& path);
    /// A missing sound is logged and gives one that never plays. Off the main thread this waits for the next frame.
    std::shared_ptr<SoundEffect> LoadSoundEffect(const std::string& path);
    /// Frees the images that load on demand; each comes back when it is next drawn.
    void UnloadSourceTextures();
    void Unload() {}

    /// The packaged image at a path without its extension, or null.
    static engine::TexturePtr LoadEmberResource(const std::string& path);
    /// The shared transparent 1 by 1 texture.
    static const engine::TexturePtr& Empty();

    /// Queues the three layers of a page, to be loaded a little every frame. Main thread only.
    static void LoadEmberTexturePageAsync(std::string color, std::string alpha, std::string palette, int page,
                                          PageCallback callback);
    /// Works on that queue for about 10 ms.
    static void UpdateAysncLoad();
    static bool AsyncLoadStillRequired();

    /// The manager constructed last.
    static inline ContentManager* Instance = nullptr;

    GameServiceContainer* const ServiceProvider;
    std::string RootDirectory;

private:
    static std::string ResourcePath(std::string_view assetName);
    static std::shared_ptr<Effect> LoadEffect(const std::string& path);

    std::shared_ptr<Texture2D> CreateTexture(const std::string& path, const std::string& key);

    std::mutex _mutex;
    std::vector<std::shared_ptr<Texture2D>> _sourceTexturesLoaded;
    std::unordered_map<std::string, std::shared_ptr<Texture2D>> _loadedTextures;
};

namespace TitleContainer {

/// The text of a packaged resource, whatever extension the path gives it, without a byte-order mark. Throws when
/// there is none.
std::string OpenStream(std::string_view path);

} // namespace TitleContainer
} // namespace sod
