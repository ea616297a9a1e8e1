/*
 * Describes a button that has a backing for each state, and a pop-out menu that holds such a
 * button as its `MenuButton`. TransactionButton_Layout builds on the button in turn, so a default
 * changed here reaches that struct as well. The menu adds a text layout for its elements, their
 * spacing and a backing.
 */
#pragma once

#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

/// A backing for each state, with an icon on it.
struct QuickActionButton_Layout : Button_Layout {
    // Values run from 0 for `Heal` to 31 for `Unbound`, so an entry added in the middle renumbers
    // those after it.
    enum class QuickActionControl {
        Heal,
        Mana,
        Mount,
        Buff,
        Grapple,
        Jump,
        Fire,
        SmartCursor,
        AutoFire,
        ZoomIn,
        ZoomOut,
        ZoomDefault,
        MapZoomIn,
        MapZoomOut,
        MapZoomDefault,
        MinimapZoomIn,
        MinimapZoomOut,
        MinimapZoomDefault,
        Interact,
        Inventory,
        Reforge,
        AutoSelect,
        GrappleFire,
        Map,
        TargetLockOn,
        ProfileSwitch,
        Settings,
        Loadout1,
        Loadout2,
        Loadout3,
        LoadoutCycle,
        Unbound
    };

    sod::Color DisabledColour = sod::Color::White;
    sod::Color PressedColour = sod::Color::White;
    sod::Color IconColour = sod::Color::White;
    sod::Color DisabledIconColour = sod::Color::White;
    sod::Color PressedIconColour = sod::Color::White;
    sod::Color LabelHighlightTint = sod::Color::White;
    float ScaleSpeed = 0.02f;
    float DisabledScale = 1;
    float PressedScale = 1;
    /// The margin of the backing that a picture is shrunk to keep clear.
    int IconMaxSizeInset = 10;
    // Starts with the same texture as `BackingNormal`, so by default the backing texture does not
    // tell a disabled button apart.
    Texture_Layout BackingDisabled{"Images/UI/VirtualControls/QuickActionBacking"};
    Texture_Layout BackingNormal{"Images/UI/VirtualControls/QuickActionBacking"};
    Texture_Layout BackingPressed{"Images/UI/VirtualControls/Action_Backing"};
    Texture_Layout BackingPressedHighlight;
    sod::Color BackingPressedHighlightColour = sod::Color::White;
    Texture_Layout OverBackingHighlight;

    // Names only what this struct adds; Button_Layout itself is passed as the first argument.
    LAYOUT_FIELDS_BEFORE(Button_Layout, DisabledColour, PressedColour, IconColour, DisabledIconColour,
                         PressedIconColour, LabelHighlightTint, ScaleSpeed, DisabledScale, PressedScale,
                         IconMaxSizeInset, BackingDisabled, BackingNormal, BackingPressed, BackingPressedHighlight,
                         BackingPressedHighlightColour, OverBackingHighlight)
};

struct PopoutMenu_Layout {
    enum class ReorderStyle { None, Reverse };

    QuickActionButton_Layout MenuButton;
    ReorderStyle Reorder = ReorderStyle::None;
    String_Layout ElementLayout;
    float ElementSpacing = 2;
    // Together with `BackingBROffset`, these signs widen a rectangle by 2 on every side: 100 by 40
    // becomes 104 by 44.
    Vector2 BackingTLOffset{-2, -2};
    Vector2 BackingBROffset{2, 2};
    Color BackingColor = Color::White;

    LAYOUT_FIELDS(MenuButton, Reorder, ElementLayout, ElementSpacing, BackingTLOffset, BackingBROffset, BackingColor)
};
// Repeats the enumerators by name, so a new ReorderStyle has to be added here as well.
LAYOUT_ENUM(PopoutMenu_Layout::ReorderStyle, None, Reverse)

} // namespace sod
