#pragma once

namespace sod {

class Item;

/// One slot as the `ItemSlot` operations name it.
struct SlotRef {
    Item& item() const;
    /// Puts down, swaps, merges or picks up, and searches the recipes again.
    void Click() const;

    std::span<Item> items;
    int context = 0;
    int slot = 0;
};

/// How a finger, a mouse or a gamepad's cursor works a grid of slots. A press selects, leaving the slot while pressed
/// picks its item up, letting go drops it, and a second tap runs the slot's secondary action.
class SlotTouch {
public:
    enum class Gesture { Hover, Tap, Drop, Secondary };

    static constexpr float kDoubleTapSeconds = 0.5f;

    /// The slot under the pointer in this frame.
    int cursorOver = -1;
    /// The slot shown as the target of a drag or press in this frame.
    int itemOver = -1;
    /// Where a press began that has not left its slot yet.
    int itemDragStart = -1;
    int lastItemClicked = -1;
    /// Seconds left for the second tap; -1 once it has been used or cancelled.
    float doubleClickTimer = 0;
    /// A secondary action keeps taking from `lastItemClicked`.
    bool rightClickHeld = false;

protected:
    void CountDownDoubleTap();
    void ForgetHover() { cursorOver = itemOver = -1; }
    /// Runs the secondary action itself; taps and drops are the caller's to act on.
    Gesture ReadGesture(SlotRef at, bool hasSecondaryAction = true);
    /// Shows the tooltip, and lets a tap with a modifier key held do its quick action instead of starting a drag.
    void HoverAndQuickAct(SlotRef at, bool tapStartedDrag);
    /// Offers a gamepad to take one item of the stack.
    static void OfferTakeOne(SlotRef at);
    /// After the grid is drawn: whether the item of `itemDragStart` is to be picked up now.
    bool DragBegins();

private:
    Gesture KeepTaking(SlotRef at);
    bool RunSecondaryAction(SlotRef at);
};

} // namespace sod
