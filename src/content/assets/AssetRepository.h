#pragma once

#include <string_view>

#include "content/assets/Asset.h"

namespace sod {

class AsyncAssetLoader;

/// Hands out one handle per asset name, which lasts for the run. Any thread may ask.
class AssetRepository {
public:
    explicit AssetRepository(std::shared_ptr<AsyncAssetLoader> asyncLoader);

    /// The handle of a `Texture2D`, `SpriteFont`, `SoundEffect` or `Effect`. Either slash will do, but case matters.
    /// A handle that is loaded or queued already is returned as it is, whatever the mode.
    template <class T>
    Asset<T> Request(std::string_view assetName, AssetRequestMode mode = AssetRequestMode::ImmediateLoad);

    /// The length of the queue.
    int PendingAssets() const;
    /// Loads begun, and loads finished.
    int TotalAssets() const { return _totalAssets; }
    int LoadedAssets() const { return _loadedAssets; }

    /// Main thread: works on the queue for about 20 ms.
    void ProcessAsyncLoad();
    void TransferCompletedAssets();
    /// Reloads whatever now comes from another source, and unloads what none of them holds.
    void SetSources(std::vector<std::shared_ptr<IContentSource>> sources, AssetRequestMode mode);
    /// Disposes of every handle; requests fail from then on.
    void Dispose();

private:
    void ThrowIfDisposed() const;
    void LoadAsset(const std::shared_ptr<IAsset>& asset, AssetRequestMode mode);
    void ForceReloadAsset(const std::shared_ptr<IAsset>& asset, AssetRequestMode mode);
    std::shared_ptr<IAsset> TakeQueued();

    std::atomic<int> _totalAssets = 0;
    std::atomic<int> _loadedAssets = 0;
    std::unordered_map<std::string, std::shared_ptr<IAsset>> _assets;
    std::vector<std::shared_ptr<IContentSource>> _sources;
    std::shared_ptr<AsyncAssetLoader> _asyncLoader;
    std::deque<std::shared_ptr<IAsset>> _queuedAssets;
    mutable std::recursive_mutex _requestLock;
    std::atomic<bool> _isDisposed = false;
};

namespace Main {

/// Made by the game's load step.
inline std::shared_ptr<AssetRepository> Assets;

} // namespace Main
} // namespace sod
