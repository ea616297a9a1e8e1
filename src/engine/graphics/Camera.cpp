#include "engine/graphics/Camera.h"

#include "engine/graphics/Graphics.h"

namespace sod::engine {
namespace {

// Cameras held by other statics unregister during exit, so the list must outlast them all.
[[clang::no_destroy]] constinit std::vector<Camera*> cameras;

} // namespace

Camera::Camera(std::string name) : _name(std::move(name)) {
    cameras.push_back(this);
}

Camera::~Camera() {
    std::erase(cameras, this);
}

std::span<Camera* const> Camera::All() {
    return cameras;
}

void Camera::Render() {
    Graphics::RenderToTarget(*this);
}

} // namespace sod::engine
