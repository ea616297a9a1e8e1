// What a touch control looks like, whether it is a button or a stick.
#pragma once

#include "interface/input/touch/VirtualControlsStyles.h"

namespace sod {

/// What the editor knows of an action: the control that it starts as, its name and its picture.
struct TouchActionTraits {
    using Kind = VirtualControlsSlotTypeMapping_Layout::SlotType;

    static const TouchActionTraits& Of(TouchAction action);

    Kind kind;
    const char* style;
    const char* nameKey;
    QuickActionButton_Layout::QuickActionControl icon;
    VirtualControlsButtonConfiguration_Layout::Style look;
};

struct ControlShape {
    enum class State { Disabled, Normal, Pressed };

    /// In the colours of the action, or in those of a place where it can't stay.
    static ControlShape Of(const VirtualControlsSlotTypeMapping_Layout& style, TouchAction action,
                           bool badPlace = false);

    explicit operator bool() const { return button != nullptr || stick != nullptr; }
    /// Styles are shared, so a place holds only until the next call.
    void Place(ControlId anchorControl, AnchorType anchor, Vector2 location) const;
    void PlaceAt(Vector2 position) const { Place(ControlId::Screen, AnchorType::TopLeft, position); }
    bool IsOver(Vector2 position) const;
    Vector2 HalfSize() const;
    void Draw(TouchAction action, State state, float& scale) const;

    QuickActionButton_Layout* button = nullptr;
    Axis_Layout* stick = nullptr;
};

} // namespace sod
