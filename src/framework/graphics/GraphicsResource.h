#pragma once

#include <memory>
#include <string>

namespace sod {

class GraphicsDevice;

/// What textures, effects, batches and render states have in common.
class GraphicsResource {
public:
    GraphicsResource() = default;
    virtual ~GraphicsResource() = default;
    GraphicsResource(const GraphicsResource&) = delete;
    GraphicsResource& operator=(const GraphicsResource&) = delete;

    /// The device it is bound to, or null.
    GraphicsDevice* graphicsDevice = nullptr;
    std::string Name;
};

/// A parameter that borrows a resource however the caller holds it. Throws when there is none.
template <class T>
class ResourceRef {
public:
    ResourceRef(T& resource) : _resource(&resource) {}
    ResourceRef(T* resource) : _resource(resource) {
        if (!resource) {
            throw ArgumentNullException("A texture or font that is not loaded was drawn");
        }
    }
    template <class Held>
    ResourceRef(const std::shared_ptr<Held>& resource) : ResourceRef(resource.get()) {}

    T& operator*() const { return *_resource; }
    T* operator->() const { return _resource; }

private:
    T* _resource;
};

} // namespace sod
