#pragma once

#include "game/entities/Item.h"
#include "interface/elements/UIElement.h"

namespace sod {

/// A working slot of an array, which must outlive it.
class UIItemSlot : public UIElement {
public:
    UIItemSlot(std::span<Item> itemArray, int itemIndex, int itemSlotContext);

private:
    void DrawSelf(SpriteBatch& spriteBatch) override;

    Item& _item;
    int _itemSlotContext;
};

class UIItemIcon : public UIElement {
public:
    UIItemIcon(Item item, bool blackedOut);

private:
    void DrawSelf(SpriteBatch& spriteBatch) override;

    Item _item;
    bool _blackedOut;
};

} // namespace sod
