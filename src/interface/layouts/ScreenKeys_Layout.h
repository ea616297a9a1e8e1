#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The drawn keyboard stands on the bottom of the screen, and works out where each key goes.
struct ScreenKeys_Layout : SingleLayoutDefinition<ScreenKeys_Layout> {
    Panel_Layout Backing;
    Panel_Layout Field;
    String_Layout Text;
    TransactionButton_Layout Key;
    TransactionButton_Layout Done;
    /// Around the key that a gamepad would press.
    Panel_Layout Selected;
    /// From one key's corner to the next one's.
    Vector2 Pitch;
    Vector2 Gap;

    LAYOUT_FIELDS(Backing, Field, Text, Key, Done, Selected, Pitch, Gap)
};

} // namespace sod
