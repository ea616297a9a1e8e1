/*
 * Follows the item on the pointer, treating holding it and dragging it as separate questions.
 */
#pragma once

namespace sod {

class GUIMouseItem {
public:
    bool BeingDragged() const;

    bool HoldingItem() const;
    // The flag is a negative one: pass false when a controller starts the drag.
    void BeginDrag(bool notFromController);
    void DisableDrag();
    bool mouseItemHoldDrag = false;
};

} // namespace sod
