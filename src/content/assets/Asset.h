#pragma once

#include <memory>

namespace sod {

enum class AssetRequestMode { DoNotLoad, ImmediateLoad, AsyncLoad };

/// A handle to a texture, font, sound or effect that may not have loaded yet.
template <class T>
class Asset {
public:
    Asset() = default;
    /// A handle to something that is already there.
    explicit Asset(std::shared_ptr<T> value) : _value(std::move(value)) {}

    bool IsLoaded() const { return _value != nullptr; }
    /// Null until loaded.
    T* Value() const { return _value.get(); }

private:
    std::shared_ptr<T> _value;
};

} // namespace sod
