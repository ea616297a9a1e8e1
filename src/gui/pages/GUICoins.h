#pragma once

#include "gui/pages/SlotTouch.h"

namespace sod {

/// The four coin slots beside the inventory.
class GUICoins : public SlotTouch {
public:
    void Draw();
    Rectangle GetRegion();

private:
    void ItemOver(int index);
    void ItemDraw(int index, Vector2 position, float scale);
};

} // namespace sod
