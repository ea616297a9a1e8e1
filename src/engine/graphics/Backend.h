#pragma once

#include <span>

#include "engine/graphics/Graphics.h"

namespace sod::engine {

/// Pixels of a render target, measured from its bottom-left corner.
struct PixelRect {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
};

/// What carries out a frame's drawing. Every target is a render-target texture.
class Backend {
public:
    virtual ~Backend() = default;

    virtual void Clear(Texture& target, PixelRect area, const Float4& color) = 0;
    /// Draws the calls in order, with the camera's view stretched over `area`.
    virtual void Draw(Texture& target, PixelRect area, const Camera& camera, std::span<const DrawCall> calls) = 0;
    /// Replaces what is in `area` by one quad of the material.
    virtual void Cover(Texture& target, PixelRect area, const Material& material) = 0;
    virtual void Copy(Texture& source, PixelRect from, Texture& target, PixelRect to) = 0;
    /// Whether a shader with the keyword "_IN_PLACE" is handed the pixel that it replaces.
    virtual bool CanDrawInPlace() const = 0;
};

/// Touches no pixels. It only keeps a target's last clear, so that a frame rasterised later finds the target in a
/// sensible state.
class RecordingBackend final : public Backend {
public:
    void Clear(Texture& target, PixelRect, const Float4& color) override {
        target.device.fill = color;
        target.device.stale = true;
    }
    void Draw(Texture&, PixelRect, const Camera&, std::span<const DrawCall>) override {}
    void Cover(Texture&, PixelRect, const Material&) override {}
    void Copy(Texture&, PixelRect, Texture&, PixelRect) override {}
    bool CanDrawInPlace() const override { return true; }
};

} // namespace sod::engine
