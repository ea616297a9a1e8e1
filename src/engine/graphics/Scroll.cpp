#include "engine/graphics/Scroll.h"

#include "engine/graphics/FlashWatch.h"

namespace sod::engine {

void Scroll::Follow(Vector2 view) {
    constexpr float kJump = 0.05f;
    const Vector2 cells(FlashWatch::kColumns, FlashWatch::kRows);
    Vector2 low = _views.back();
    Vector2 high = low;
    for (const Vector2 shown : _views) {
        low = Vector2::Min(low, shown);
        high = Vector2::Max(high, shown);
    }
    std::shift_left(_views.begin(), _views.end(), 1);
    _views.back() = view;

    const Vector2 scrolled = view - Vector2::Clamp(view, low, high);
    if (scrolled == Vector2::Zero) {
        // The cells of the world lie on those of the picture.
        _cells = _cells.Floor();
    } else if (std::max(std::abs(scrolled.X), std::abs(scrolled.Y)) < kJump) {
        _cells += scrolled * cells + 2 * cells;
        _cells -= 2 * cells * (_cells / (2 * cells)).Floor();
    }
}

} // namespace sod::engine
