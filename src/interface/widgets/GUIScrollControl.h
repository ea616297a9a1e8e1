#pragma once

#include "framework/runner/XNAEmberRunner.h"

namespace sod {

struct DraggableItemGrid_Layout;

/// Keeps one turn of the wheel from moving both a list and the hotbar.
class GUIScrollControl {
public:
    /// A list claims this frame's scrolling.
    void SetScrollWindow(const DraggableItemGrid_Layout& item) {
        currentScrollGrid = &item;
        currentItemFrame = XNAEmberRunner::_frame;
    }
    /// No list has claimed this frame or the one before.
    bool IsGlobalScrollValid() const { return currentItemFrame + 1 < XNAEmberRunner::_frame; }

    const DraggableItemGrid_Layout* currentScrollGrid = nullptr;
    int currentItemFrame = -1;
};

} // namespace sod
