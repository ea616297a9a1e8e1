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
    /// With premultiplied alpha; empty when nothing is being rasterised.
    engine::Image Read() const;

private:
    engine::TexturePtr _target;
};

} // namespace sod
