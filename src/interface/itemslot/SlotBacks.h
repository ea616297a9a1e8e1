#pragma once

#include "base/math/Color.h"

namespace sod {

class Item;
class Texture2D;

namespace ItemSlot {

/// The plate that a slot's item lies on.
struct SlotBack {
    Texture2D* texture = nullptr;
    Color color;
};

/// Chooses by the context, the item's state, its glow and `SelectHighlight`.
SlotBack ChooseBack(const Item& item, int context, int slot, Vector2 position, Color backColor);

} // namespace ItemSlot
} // namespace sod
