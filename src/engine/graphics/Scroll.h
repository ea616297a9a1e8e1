#pragma once

#include <array>

#include "base/math/Vector2.h"

namespace sod::engine {

/// Tells how far the view of the world has scrolled. It does so only where it goes on to what it has not just shown: to
/// whoever is thrown to and fro or carried off, all that stands still before them flashes.
class Scroll {
public:
    /// Takes the view of each frame, in screens.
    void Follow(Vector2 view);

    /// In cells of the flash watch, less than two pictures, then from 0 again.
    Vector2 Cells() const { return _cells; }

private:
    /// Those of the last second, the oldest first.
    std::array<Vector2, 60> _views;
    Vector2 _cells;
};

} // namespace sod::engine
