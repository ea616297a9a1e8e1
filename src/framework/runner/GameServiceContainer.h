#pragma once

#include "base/collections/TypeInstanceCollection.h"

namespace sod {

/// At most one service of each type.
class GameServiceContainer {
public:
    /// Throws if there is one of that type already.
    template <class Service>
    void AddService(std::shared_ptr<Service> service) {
        _services.Register(std::move(service));
    }

    /// Null if there is none.
    template <class Service>
    Service* GetService() const {
        return _services.Get<Service>();
    }

    template <class Service>
    void RemoveService() {
        _services.Remove<Service>();
    }

private:
    TypeInstanceCollection<> _services;
};

} // namespace sod
