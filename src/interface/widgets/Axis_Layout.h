/*
 * Plain data that describes an on-screen stick: where it is anchored, how its parts are tinted,
 * which areas a touch can find, how input is shaped and which images are shown. The struct has no
 * behaviour of its own beyond what LAYOUT_FIELDS makes from its member list.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/ElementAnchors.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

/// An on-screen stick.
struct Axis_Layout {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 CentreLocation{100, 100};
    float Scale = 1;
    // The type is written with its namespace because this member is itself called Color and hides
    // the type's short name inside the struct.
    sod::Color Color = sod::Color::White;
    sod::Color DisabledColor = sod::Color::White;
    sod::Color AlternativeColor = sod::Color::White;
    sod::Color BackingColor = sod::Color::White;
    sod::Color DisabledBackingColor = sod::Color::White;
    sod::Color IconColor = sod::Color::White;
    sod::Color DisabledIconColor = sod::Color::White;
    bool UseCirclePickingRegion = false;
    Vector2 PickSize{100, 100};
    Vector2 DeadZone{0.1f, 0.2f};
    engine::Curve AxisFalloff;
    bool RecentreOnTouch = true;
    bool RecentreInputOnly = true;
    Vector2 NubbinPickSize{100, 100};
    bool Draggable = true;
    bool UseCircleDeadZone = false;
    int IconMaxSizeInset = 10;
    bool ClampInside = true;
    Texture_Layout Backing{"Images/UI/VirtualControls/VirtualJoystick_CircleBig"};
    Texture_Layout Inner{"Images/UI/VirtualControls/VirtualJoystick_CircleSmall"};
    Texture_Layout AlternativeInner{"Images/UI/VirtualControls/VirtualJoystick_CircleSmall"};

    // Names all the members above, in their order. A member that is added, renamed or removed must
    // change here too, or the macro will not cover it.
    LAYOUT_FIELDS(AnchorControl, Anchor, CentreLocation, Scale, Color, DisabledColor, AlternativeColor, BackingColor,
                  DisabledBackingColor, IconColor, DisabledIconColor, UseCirclePickingRegion, PickSize, DeadZone,
                  AxisFalloff, RecentreOnTouch, RecentreInputOnly, NubbinPickSize, Draggable, UseCircleDeadZone,
                  IconMaxSizeInset, ClampInside, Backing, Inner, AlternativeInner)
};

} // namespace sod
