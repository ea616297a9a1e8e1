#pragma once

#include <functional>
#include <string_view>

namespace sod {

/// A text that a sprite batch has queued and that clipping has left at least partly visible.
struct DrawnText {
    std::string_view text;
    /// The corners of the box around its glyphs, in the virtual pixels of its layer.
    Vector2 min;
    Vector2 max;
    Color color;
    /// The `GeometryBuffer::RenderLayer` at the time: 0 the world, 8 the interface.
    int layer = 0;

    /// While set, told of every text drawn on the setting thread. This is how play tests read the screen.
    static inline thread_local std::function<void(const DrawnText&)> Observer;
};

} // namespace sod
