/*
 * Groups the placement data of a debug icon with the panel and buttons that go with it. The icon
 * is set by plain values with defaults in place, while the panel and buttons use widget layout
 * types.
 */
#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct Debug_Layout : SingleLayoutDefinition<Debug_Layout> {
    AnchorType DebugAnchor = AnchorType::BottomRight;
    Vector2 DebugIconLocation{125, 150};
    float DebugIconScale = 2;
    Vector2 DebugIconPickBorder{10, 10};
    Color DebugIconColor = Color::White;
    Panel_Layout Backing;
    TransactionButton_Layout Text;
    TransactionButton_Layout Send;
    TransactionButton_Layout Close;

    LAYOUT_FIELDS(DebugAnchor, DebugIconLocation, DebugIconScale, DebugIconPickBorder, DebugIconColor, Backing, Text,
                  Send, Close)
};

} // namespace sod
