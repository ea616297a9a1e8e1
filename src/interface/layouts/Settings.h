/*
 * Holds tuning values for the interface as a whole in one single-instance record. The tooltip
 * values sit in a nested record with a field list of its own, which the outer list includes as a
 * single field, Tooltips. Beside them are widths, fades, speeds and two curves. Code that uses
 * these values reads them from here, so a change reaches every such place at once.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Axis_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The item tooltip, and the touch controls that texts can show.
struct SettingsTooltips {
    Vector2 DrawOffset{40, -40};
    float Scale = 1;
    Vector2 Distance{5, 5};
    Panel_Layout Backing;
    // From here each touch control has an offset and a layout with matching names. The offsets all
    // start at 13, 13 but are separate, so one control can be nudged without moving the others.
    Vector2 TouchOpenButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchOpenButtonTooltip;
    Vector2 TouchInteractButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchInteractButtonTooltip;
    Vector2 TouchTeleportButtonTooltipOffset{13, 13};
    // The fire and teleport fields interleave: the teleport offset comes before the fire button,
    // and the teleport button after the fire offset. Pair them by name, not by which stands next
    // to which.
    TransactionButton_Layout TouchFireButtonTooltip;
    Vector2 TouchFireButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchTeleportButtonTooltip;
    Vector2 TouchWiringButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchWiringButtonTooltip;
    Vector2 TouchHousingButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchHousingButtonTooltip;
    Vector2 TouchCraftingButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchCraftingButtonTooltip;
    Vector2 TouchJumpButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchJumpButtonTooltip;
    Vector2 TouchQuickActionButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchQuickActionButtonTooltip;
    Vector2 TouchCloseButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchCloseButtonTooltip;
    Vector2 TouchInventoryButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchInventoryButtonTooltip;
    Vector2 TouchPauseButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchPauseButtonTooltip;
    Vector2 TouchEquipButtonTooltipOffset{13, 13};
    TransactionButton_Layout TouchEquipButtonTooltip;
    Vector2 TouchAxisTooltipOffset{13, 13};
    // The only control here that is an axis and not a button, hence its different type.
    Axis_Layout TouchAxisTooltip;
    // No default is chosen here, so the colour should come from the record's data.
    Color KeyboardBindingColour;

    LAYOUT_FIELDS(DrawOffset, Scale, Distance, Backing, TouchOpenButtonTooltipOffset, TouchOpenButtonTooltip,
                  TouchInteractButtonTooltipOffset, TouchInteractButtonTooltip, TouchTeleportButtonTooltipOffset,
                  TouchFireButtonTooltip, TouchFireButtonTooltipOffset, TouchTeleportButtonTooltip,
                  TouchWiringButtonTooltipOffset, TouchWiringButtonTooltip, TouchHousingButtonTooltipOffset,
                  TouchHousingButtonTooltip, TouchCraftingButtonTooltipOffset, TouchCraftingButtonTooltip,
                  TouchJumpButtonTooltipOffset, TouchJumpButtonTooltip, TouchQuickActionButtonTooltipOffset,
                  TouchQuickActionButtonTooltip, TouchCloseButtonTooltipOffset, TouchCloseButtonTooltip,
                  TouchInventoryButtonTooltipOffset, TouchInventoryButtonTooltip, TouchPauseButtonTooltipOffset,
                  TouchPauseButtonTooltip, TouchEquipButtonTooltipOffset, TouchEquipButtonTooltip,
                  TouchAxisTooltipOffset, TouchAxisTooltip, KeyboardBindingColour)
};

/// Tuning that the whole interface shares.
struct Settings : SingleLayoutDefinition<Settings> {
    // Nested by value, so the tooltip settings live exactly as long as this record and need no
    // lookup of their own.
    SettingsTooltips Tooltips;
    int BannerTooltipItemWidth = 220;
    /// Dims the page groups that do not have the focus.
    float DeselectedPageFade = 0.7f;
    /// By the seconds for which a stick or key has been held.
    engine::Curve SliderSpeed;
    // A curve, not a constant, so the speed can change with the input it is evaluated at.
    engine::Curve AimCursorSpeed;
    // A factor of 1 leaves scrolling as it is.
    float MouseScrollSensitivity = 1;
    float GridScrollSpeed = 15;

    // A new tuning value must be added here as well as above, since code that goes through the
    // record's shape sees the listed fields.
    LAYOUT_FIELDS(Tooltips, BannerTooltipItemWidth, DeselectedPageFade, SliderSpeed, AimCursorSpeed,
                  MouseScrollSensitivity, GridScrollSpeed)
};

} // namespace sod
