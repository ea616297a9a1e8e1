/*
 * Works out how the screen's pixels lie over the virtual coordinates of a camera. GridOf divides
 * the camera's share of the screen in pixels by the size of its view to get the density, and takes
 * the view's top left corner as origin. OfLayer picks the camera by the layer being drawn, and
 * Snap uses the result to round positions.
 */
#include "framework/graphics/PixelGrid.h"

#include "engine/Screen.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/SceneCameras.h"

namespace sod {
namespace {

constexpr int kUserCount = 4;

template <auto CameraOf>
const engine::Camera& ActiveCamera() {
    // The addresses are gathered once for each kind of camera, so the cameras must stay where they
    // are.
    static const std::array cameras{&CameraOf(0), &CameraOf(1), &CameraOf(2), &CameraOf(3)};
    static_assert(cameras.size() == kUserCount);
    return *cameras[Clamp(GeometryBufferInstance::ActiveUser(), 0, kUserCount - 1)];
}

/// What a viewport takes of the screen, whose edges it shares with its neighbours.
float WholePixels(float start, float length, int screen) {
    // Rounding the edges rather than the length leaves no gap or overlap: two halves of a 1081
    // pixel screen get 541 and 540.
    return std::round((start + length) * ToFloat(screen)) - std::round(start * ToFloat(screen));
}

PixelGrid GridOf(const engine::Camera& camera) {
    const Vector2 view(camera.projection.right - camera.projection.left,
                       camera.projection.bottom - camera.projection.top);
    // Nothing has aimed the camera yet.
    constexpr float kLeastView = 16;
    if (view.X < kLeastView || view.Y < kLeastView) {
        // The default grid has a density of one, which also avoids dividing by an empty view.
        return {};
    }
    const engine::ViewportRect& share = camera.viewport;
    const Vector2 pixels(WholePixels(share.x, share.width, engine::Screen::width),
                         WholePixels(share.y, share.height, engine::Screen::height));
    return {.density = pixels / view, .origin = {camera.x + camera.projection.left, camera.y + camera.projection.top}};
}

} // namespace

PixelGrid PixelGrid::OfInterface() {
    return GridOf(ActiveCamera<SceneCameras::Interface>());
}

PixelGrid PixelGrid::OfLayer() {
    switch (GeometryBuffer::RenderLayer) {
    case EngineLayer::Interface:
        return OfInterface();
    case EngineLayer::World:
        return GridOf(ActiveCamera<SceneCameras::World>());
    default:
        return {};
    }
}

Vector2 PixelGrid::Snap(Vector2 position) const {
    // Halves go up on both sides of zero, unlike std::round, so spacing stays even across the
    // origin. With a density of 2 and an origin of 0, position 1.3 becomes pixel 2.6, then 3, and
    // returns as 1.5.
    const auto nearest = [](float value) { return std::floor(value + 0.5f); };
    const Vector2 pixel = (position - origin) * density;
    return Vector2(nearest(pixel.X), nearest(pixel.Y)) / density + origin;
}

} // namespace sod
