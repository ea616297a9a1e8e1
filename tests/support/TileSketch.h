#pragma once

#include "support/SmallWorld.h"

#include <string_view>

namespace sod {

/// A small world with a picture drawn into it, its rows separated by '|':
///
///     # stone   _ half block   1-4 sloped stone   = platform   / and \ stairs   x actuated stone   t torch
///     ~ water   - half a cell of water   L lava   H honey   ? not loaded
class TileSketch {
public:
    /// The column and the row of the picture's top-left cell.
    static constexpr int kOrigin = 20;

    explicit TileSketch(std::string_view picture);

    /// A cell, counted from the picture's corner.
    static Tile Cell(int x, int y) { return Main::tile(kOrigin + x, kOrigin + y); }
    /// The world position of a pixel, counted from the picture's corner.
    static Vector2 At(float x, float y) { return {kOrigin * 16 + x, kOrigin * 16 + y}; }
    static Vector2 At(Vector2 offset) { return At(offset.X, offset.Y); }

private:
    SmallWorld _world{100, 100};
};

} // namespace sod
