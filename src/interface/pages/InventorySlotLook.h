#pragma once

namespace sod {

class ControllerActionButton;
struct ItemGrid_Layout;

inline constexpr int kQuickSelectDirections = 4;

/// The gamepad's action for one direction of the d-pad.
ControllerActionButton* QuickSelectAction(int direction);

struct InventorySlotView {
    const ItemGrid_Layout& grid;
    int slot = 0;
    Vector2 position;
    float scale = 1;
    bool highlighted = false;
    bool underCursor = false;
};

/// Draws a slot of the local player's inventory with its counts, marks and d-pad binding.
void DrawInventorySlot(const InventorySlotView& view);

} // namespace sod
