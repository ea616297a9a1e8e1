#pragma once

#include "base/core/OrderedMap.h"

#include <memory>
#include <typeindex>

namespace sod {

/// At most one instance for each type derived from T; with `void`, for any type.
template <class T = void>
class TypeInstanceCollection {
public:
    /// Throws when U is already registered.
    template <class U>
    void Register(std::shared_ptr<U> instance) {
        _services.Add(typeid(U), std::move(instance));
    }

    /// The instance, or null.
    template <class U>
    U* Get() const {
        const std::shared_ptr<T>* instance = _services.Find(typeid(U));
        return instance != nullptr ? static_cast<U*>(instance->get()) : nullptr;
    }

    bool Has(std::type_index type) const { return _services.ContainsKey(type); }
    template <class U>
    bool Has() const {
        return Has(typeid(U));
    }

    template <class U>
    void Remove() {
        _services.Remove(typeid(U));
    }

    /// What the callback makes of the instance, or a default value when there is none.
    template <class U, class Callback>
    auto IfHas(Callback callback) const {
        using Result = std::invoke_result_t<Callback, U&>;
        U* instance = Get<U>();
        return instance != nullptr ? callback(*instance) : Result();
    }

    /// Lets go of every instance.
    void Dispose() { _services.Clear(); }

private:
    OrderedMap<std::type_index, std::shared_ptr<T>> _services;
};

} // namespace sod
