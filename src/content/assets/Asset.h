// Named handles to textures, fonts, sounds and effects, which exist before their content is loaded.
#pragma once

#include <atomic>
#include <memory>
#include <string>

namespace sod {

class IContentSource;

enum class AssetRequestMode { DoNotLoad, ImmediateLoad, AsyncLoad };
enum class AssetState { NotLoaded, Loading, Loaded };

/// What all handles of one name share, whatever the type of the content.
class IAsset {
public:
    /// Loads the content of a name; there is one for each content type.
    using Loader = std::shared_ptr<void> (*)(const std::string& name);

    IAsset(std::string name, Loader loader) : Name(std::move(name)), _loader(loader) {}

    AssetState State() const { return _state.load(std::memory_order_acquire); }
    bool IsLoaded() const { return State() == AssetState::Loaded; }
    bool IsDisposed() const { return _isDisposed; }
    /// The source that supplied the value; null for packaged content.
    const IContentSource* Source() const { return _source; }
    void* Value() const { return IsLoaded() ? _value.get() : nullptr; }
    bool IsLoadedBy(Loader loader) const { return _loader == loader; }

    /// Loads the content now, through the content manager.
    void ActionEmberLoad();
    /// Throws when there is no value.
    void SubmitLoadedContent(std::shared_ptr<void> value, const IContentSource* source);
    void SetToLoadingState() { _state = AssetState::Loading; }
    void Unload();
    /// Lets go of the value without changing the state.
    void Dispose();

    const std::string Name;

private:
    Loader _loader;
    std::atomic<AssetState> _state = AssetState::NotLoaded;
    bool _isDisposed = false;
    const IContentSource* _source = nullptr;
    std::shared_ptr<void> _value;
};

/// A handle to content of type `T`. Copies share the content, so a load shows through all of them. A handle that was
/// never assigned is the empty one: it has no name and never loads.
template <class T>
class Asset {
public:
    static const Asset Empty;

    Asset() = default;
    /// A nameless handle to something that is already there.
    explicit Asset(std::shared_ptr<T> value) : _shared(std::make_shared<IAsset>(std::string(), nullptr)) {
        _shared->SubmitLoadedContent(std::move(value), nullptr);
    }

    std::string_view Name() const { return _shared ? std::string_view(_shared->Name) : std::string_view(); }
    AssetState State() const { return _shared ? _shared->State() : AssetState::NotLoaded; }
    bool IsLoaded() const { return State() == AssetState::Loaded; }
    bool IsEmpty() const { return _shared == nullptr; }
    /// Null until loaded.
    T* Value() const { return _shared ? static_cast<T*>(_shared->Value()) : nullptr; }

    friend bool operator==(const Asset&, const Asset&) = default;

private:
    friend class AssetRepository;

    std::shared_ptr<IAsset> _shared;
};

template <class T>
const Asset<T> Asset<T>::Empty{};

} // namespace sod
