#pragma once

#include "interface/widgets/GUISlider.h"

namespace sod {

/// The interface editor's slider for the size of everything: at its right end the interface is as large as the page
/// groups allow.
class InterfaceScale {
public:
    void Draw();
    /// Follows a size that was chosen elsewhere.
    void ClampUIScale();
    bool IsDragged() const { return dragState.wasDragging; }

private:
    void Apply(float scaleBefore, bool goesOn);

    float uiScale = 0;
    GUISlider::DragState dragState;
    Vector2 lastCursorPosition;
    int lastDirection = 0;
    float _labelScale = 0;
};

} // namespace sod
