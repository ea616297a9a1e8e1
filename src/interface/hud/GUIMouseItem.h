#pragma once

namespace sod {

/// Remembers how the carrying of the item on the cursor began, and tells the pages when to put it down.
class GUIMouseItem {
public:
    bool HoldingItem() const;
    bool BeingDragged() const { return mouseItemHoldDrag; }
    /// A hold drag ends on release; any other carry ends with the next press.
    void BeginDrag(bool holdDrag);
    /// Keeps the click that has just been handled from also dropping the item.
    void DisableDrag();
    bool IsItemDropped() const;

    int mouseDragStart = 0;
    bool mouseItemHoldDrag = false;
    bool disableDrag = false;
    int disableDragStart = 0;
};

} // namespace sod
