/*
 * Sets the timing, ranking and placement of control hints, plus the button and menu that go with
 * them. Hints fall into a left and a right group, each a run of priorities followed by one anchor
 * that the group shares. The menu has its own anchor and separate top and bottom locations.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// Where hints about the controls stand, and which of them give way to others.
struct ControlsTutorial_Layout : SingleLayoutDefinition<ControlsTutorial_Layout> {
    // In seconds.
    float TooltipTime = 3;
    float TooltipFadeTime = 1;
    int MaximumTooltipWidth = 300;

    // The nine priorities from here to MovementAxisPriority belong to the left group. All start at
    // 0, so none outranks another until the layout gives them different values.
    int InteractPriority = 0;
    int AutoSelectPriority = 0;
    int AutoFirePriority = 0;
    int QuickHealPriority = 0;
    int QuickManaPriority = 0;
    int QuickBuffPriority = 0;
    int InventoryTogglePriority = 0;
    int ZoomOutPriority = 0;
    int MovementAxisPriority = 0;
    // Control, anchor and location together give the left group's place; by default they refer to
    // the bottom left of the screen.
    ControlId LeftAnchorControl = ControlId::Screen;
    AnchorType LeftAnchor = AnchorType::BottomLeft;
    Vector2 LeftLocation;

    // The second group of nine, ending at ProfileSwitchPriority and placed by the Right fields
    // that follow it.
    int FirePriority = 0;
    int TargetLockOnPriority = 0;
    int SmartCursorPriority = 0;
    int JumpPriority = 0;
    int QuickMountPriority = 0;
    int ZoomInPriority = 0;
    int FireAxisPriority = 0;
    int GrappleAxisPriority = 0;
    int ProfileSwitchPriority = 0;
    ControlId RightAnchorControl = ControlId::Screen;
    // Also starts at BottomLeft, so only the layout's own values set the two groups apart.
    AnchorType RightAnchor = AnchorType::BottomLeft;
    Vector2 RightLocation;

    TransactionButton_Layout TutorialButton;
    TransactionButton_Layout TutorialButtonOpen;
    // The same trio of control, anchor and location returns for the toggle and for the menu, so
    // each can hang from a different control.
    ControlId ToggleAnchorControl = ControlId::Screen;
    AnchorType ToggleAnchor = AnchorType::BottomLeft;
    Vector2 ToggleLocation;
    String_Layout TitleFormat;
    ControlId MenuAnchorControl = ControlId::Screen;
    AnchorType MenuAnchor = AnchorType::BottomLeft;
    Vector2 MenuLocation;
    Vector2 MenuTopLocation;
    Vector2 MenuBottomLocation;

    LAYOUT_FIELDS(TooltipTime, TooltipFadeTime, MaximumTooltipWidth, InteractPriority, AutoSelectPriority,
                  AutoFirePriority, QuickHealPriority, QuickManaPriority, QuickBuffPriority, InventoryTogglePriority,
                  ZoomOutPriority, MovementAxisPriority, LeftAnchorControl, LeftAnchor, LeftLocation, FirePriority,
                  TargetLockOnPriority, SmartCursorPriority, JumpPriority, QuickMountPriority, ZoomInPriority,
                  FireAxisPriority, GrappleAxisPriority, ProfileSwitchPriority, RightAnchorControl, RightAnchor,
                  RightLocation, TutorialButton, TutorialButtonOpen, ToggleAnchorControl, ToggleAnchor, ToggleLocation,
                  TitleFormat, MenuAnchorControl, MenuAnchor, MenuLocation, MenuTopLocation, MenuBottomLocation)
};

} // namespace sod
