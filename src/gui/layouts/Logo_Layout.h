/*
 * Places and scales the logo, which by default is anchored to the bottom left of the screen with a
 * location of 125, 150 and a scale of 1.
 */
#pragma once

#include "gui/core/Anchors.h"
#include "gui/core/LayoutDefinition.h"

namespace sod {

struct Logo_Layout : SingleLayoutDefinition<Logo_Layout> {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 Location{125, 150};
    float Scale = 1;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Scale)
};

} // namespace sod
