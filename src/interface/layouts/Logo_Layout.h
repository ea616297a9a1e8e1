/*
 * Places and scales the logo against an anchor, by default the bottom left of the screen with an
 * offset of 125, 150.
 */
#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/core/LayoutDefinition.h"

namespace sod {

struct Logo_Layout : SingleLayoutDefinition<Logo_Layout> {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 Location{125, 150};
    float Scale = 1;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Scale)
};

} // namespace sod
