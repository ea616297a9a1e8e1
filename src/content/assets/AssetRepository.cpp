/*
 * Keeps the handles of assets by cleaned name and decides when their content is loaded. `Request`
 * finds or creates a handle, and `LoadAsset` then loads it at once, queues it or leaves it alone.
 * `ProcessAsyncLoad` works through the queue in short slices, and `SetSources` goes over the
 * loaded handles when the sources change. One recursive lock guards the map, the queue and the
 * sources, so a thread that holds it may enter again.
 */
#include "content/assets/AssetRepository.h"

#include "base/core/Clock.h"
#include "content/assets/AssetLoaders.h"
#include "content/assets/AsyncLoading.h"
#include "content/assets/ContentSource.h"
#include "framework/content/ContentManager.h"
#include "framework/platform/QelPlatform.h"
#include "framework/threading/MainThreadExecution.h"

namespace sod {
namespace {

constexpr int kQueueBudgetMilliseconds = 20;

// There is one such function for each type, so its address also serves as the mark of the type
// that `IsLoadedBy` compares.
template <class T>
std::shared_ptr<void> LoadPackaged(const std::string& name) {
    return Deref(ContentManager::Instance).Load<T>(name);
}

} // namespace

AssetRepository::AssetRepository(std::shared_ptr<AsyncAssetLoader> asyncLoader)
    : _asyncLoader(std::move(asyncLoader)) {}

void AssetRepository::ThrowIfDisposed() const {
    if (_isDisposed) {
        throw InvalidOperationException("AssetRepository is disposed.");
    }
}

template <class T>
Asset<T> AssetRepository::Request(std::string_view assetName, AssetRequestMode mode) {
    ThrowIfDisposed();
    Asset<T> handle;
    // Only the main thread can build a sound, and it may itself be waiting for the lock.
    if (std::is_same_v<T, SoundEffect> && mode == AssetRequestMode::ImmediateLoad && !QelPlatform::IsMainThread()) {
        // The inner request is on the main thread and so passes the test above. The lambda
        // captures locals by reference, so this relies on the call not returning before the lambda
        // has run.
        MainThreadExecution::ExecuteOnMainThread([&] { handle = Request<T>(assetName, mode); });
        return handle;
    }
    std::string name = AssetPathHelper::CleanPath(assetName);
    const std::lock_guard lock(_requestLock);
    // The map copies the key for a new entry, which leaves `name` free to be moved into the handle
    // below.
    std::shared_ptr<IAsset>& stored = _assets[name];
    // A request for the same name as another type replaces the stored handle; those who hold the
    // old one keep it.
    if (!stored || !stored->IsLoadedBy(LoadPackaged<T>)) {
        stored = std::make_shared<IAsset>(std::move(name), LoadPackaged<T>);
    }
    handle._shared = stored;
    // A handle registered with `DoNotLoad` is still in this state, so a later request with another
    // mode loads it.
    if (handle.State() == AssetState::NotLoaded) {
        LoadAsset(handle._shared, mode);
    }
    return handle;
}

// The template's body is in this file, so a further content type needs its own line here to link.
template Asset<Texture2D> AssetRepository::Request(std::string_view, AssetRequestMode);
template Asset<SpriteFont> AssetRepository::Request(std::string_view, AssetRequestMode);
template Asset<SoundEffect> AssetRepository::Request(std::string_view, AssetRequestMode);
template Asset<Effect> AssetRepository::Request(std::string_view, AssetRequestMode);

// Callers hold the lock, since this may append to the queue.
void AssetRepository::LoadAsset(const std::shared_ptr<IAsset>& asset, AssetRequestMode mode) {
    if (mode == AssetRequestMode::DoNotLoad) {
        return;
    }
    _totalAssets++;
    asset->SetToLoadingState();
    if (mode == AssetRequestMode::AsyncLoad) {
        _queuedAssets.push_back(asset);
        return;
    }
    asset->ActionEmberLoad();
    _loadedAssets++;
}

int AssetRepository::PendingAssets() const {
    const std::lock_guard lock(_requestLock);
    return static_cast<int>(_queuedAssets.size());
}

// Holds the lock just for the removal, so `ProcessAsyncLoad` loads without it and other threads
// can make requests meanwhile.
std::shared_ptr<IAsset> AssetRepository::TakeQueued() {
    const std::lock_guard lock(_requestLock);
    if (_queuedAssets.empty()) {
        return nullptr;
    }
    std::shared_ptr<IAsset> first = std::move(_queuedAssets.front());
    _queuedAssets.pop_front();
    return first;
}

void AssetRepository::ProcessAsyncLoad() {
    const Stopwatch spent = Stopwatch::StartNew();
    while (const std::shared_ptr<IAsset> asset = TakeQueued()) {
        asset->ActionEmberLoad();
        _loadedAssets++;
        // Tested after a load, so a call with a filled queue finishes at least one asset however
        // long that takes. With loads of 12 ms each it stops after the second, at 24 ms.
        if (spent.ElapsedMilliseconds() >= kQueueBudgetMilliseconds) {
            return;
        }
    }
}

void AssetRepository::TransferCompletedAssets() {
    ThrowIfDisposed();
    const std::lock_guard lock(_requestLock);
    _asyncLoader->TransferCompleted();
}

void AssetRepository::SetSources(std::vector<std::shared_ptr<IContentSource>> sources, AssetRequestMode mode) {
    ThrowIfDisposed();
    const std::lock_guard lock(_requestLock);
    // One transfer may leave delayed completions behind, hence the loop: posted loads are finished
    // before the sources change.
    while (_asyncLoader->Remaining > 0) {
        _asyncLoader->TransferCompleted();
    }
    _sources = std::move(sources);
    for (const auto& [name, asset] : _assets) {
        if (!asset->IsLoaded()) {
            continue;
        }
        // The first source that has the asset wins, so the order of the list is the order of
        // precedence.
        const auto holder = std::ranges::find_if(_sources, [&](const auto& source) { return source->HasAsset(name); });
        if (holder == _sources.end()) {
            ForceReloadAsset(asset, AssetRequestMode::DoNotLoad);
        } else if (holder->get() != asset->Source()) {
            ForceReloadAsset(asset, mode);
        }
    }
}

void AssetRepository::ForceReloadAsset(const std::shared_ptr<IAsset>& asset, AssetRequestMode mode) {
    if (mode != AssetRequestMode::DoNotLoad) {
        _loadedAssets--;
    }
    // Back to `NotLoaded`, so after `DoNotLoad` the next request that wants the content loads it
    // again.
    asset->Unload();
    LoadAsset(asset, mode);
}

void AssetRepository::Dispose() {
    const std::lock_guard lock(_requestLock);
    // The exchange lets just one call go on to the handles; a repeated one returns here.
    if (_isDisposed.exchange(true)) {
        return;
    }
    for (const auto& [name, asset] : _assets) {
        asset->Dispose();
    }
}

void Main::ProcessAsyncLoad() {
    // Does nothing until the load step has made the repository.
    if (Assets) {
        Assets->ProcessAsyncLoad();
    }
}

} // namespace sod
