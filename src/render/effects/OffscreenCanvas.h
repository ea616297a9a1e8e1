#pragma once

#include "engine/graphics/Image.h"
#include "engine/graphics/Texture.h"

namespace sod {

/// A picture apart from the screen, for what the game's batches can draw, also within a frame. Main thread only.
class OffscreenCanvas {
public:
    /// Transparent at first.
    OffscreenCanvas(int width, int height);

    /// Shows what `draw` hands to the batches, enlarged by `scale` and then moved by `offset`, over what is there.
    void Draw(const std::function<void()>& draw, Vector2 offset = Vector2::Zero, float scale = 1);
    /// Starts over: what is drawn next is alone on it.
    void Clear() { _isCleared = true; }
    /// With premultiplied alpha; empty when nothing is being rasterised.
    engine::Image Read() const;
    const engine::TexturePtr& Texture() const { return _target; }

private:
    engine::TexturePtr _target;
    bool _isCleared = false;
};

} // namespace sod
