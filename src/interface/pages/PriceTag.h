#pragma once

namespace sod::Page {

/// A price on a board of its own, with a title before it or none. It stays on the screen.
void DrawPriceTag(Vector2 place, std::string_view title, int64_t price);

} // namespace sod::Page
