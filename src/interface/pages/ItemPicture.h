#pragma once

namespace sod {

class Item;
struct Panel_Layout;

namespace ItemPicture {

/// As large as fits the panel with a margin, in the item's own colours and light.
void Draw(const Item& item, const Panel_Layout& panel, Vector2 offset = {});
/// At its natural size, or smaller if the panel is.
void DrawUnenlarged(const Item& item, const Panel_Layout& panel);

} // namespace ItemPicture
} // namespace sod
