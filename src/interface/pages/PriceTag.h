#pragma once

namespace sod::Page {

/// A price on a board of its own. It stays on the screen.
void DrawPriceTag(Vector2 place, int64_t price);

} // namespace sod::Page
