#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/graphics/Material.h"
#include "engine/graphics/Texture.h"

namespace sod::engine {

/// A part of the screen in fractions of its size, measured from the bottom-left corner.
struct ViewportRect {
    float x = 0;
    float y = 0;
    float width = 1;
    float height = 1;
};

/// The edges of an orthographic view, relative to the camera's position.
struct Projection {
    float left = -1;
    float right = 1;
    float bottom = 1;
    float top = -1;
};

/// A step that reworks a camera's picture, normally with one `Graphics::Blit` from source to destination. A step
/// that draws nothing leaves the picture as it was.
struct ImageEffect {
    bool enabled = false;
    std::function<void(const TexturePtr& source, const TexturePtr& destination)> render;
};

/// Shows the meshes of some layers on the screen or in a texture. Main thread only.
class Camera {
public:
    explicit Camera(std::string name);
    ~Camera();
    Camera(const Camera&) = delete;
    Camera& operator=(const Camera&) = delete;

    const std::string& name() const { return _name; }
    bool Sees(int layer) const { return (layerMask >> layer & 1) != 0; }
    /// Draws into `target` now, whether active or not.
    void Render();

    /// Every camera that exists.
    static std::span<Camera* const> All();

    /// Active cameras without a target draw the screen each frame, in rising `depth`.
    bool active = true;
    int depth = 0;
    /// Bit n is layer n.
    std::uint32_t layerMask = 0;
    ViewportRect viewport;
    float x = 0;
    float y = 0;
    Projection projection;
    /// What the viewport is filled with first; none keeps what is there.
    std::optional<Float4> clearColor;
    TexturePtr target;
    /// Applied in order to the viewport's picture after the meshes.
    std::vector<ImageEffect> imageEffects;
    /// What the finished picture, its "_MainTex", goes through on its way to the target; null leaves it as it is.
    MaterialPtr finish;

private:
    std::string _name;
};

} // namespace sod::engine
