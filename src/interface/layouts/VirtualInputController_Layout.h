/*
 * Describes the touch controls in one record: action buttons, three axes, and the notices that
 * fade after a change. Fields of one type share a declaration, but each is named singly in
 * LAYOUT_FIELDS, so a new name has to go into both.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Axis_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/QuickActionButton_Layout.h"
#include "interface/widgets/String_Layout.h"

namespace sod {

/// The looks of the touch controls' fixed widgets and notices.
struct VirtualInputController_Layout : SingleLayoutDefinition<VirtualInputController_Layout> {
    QuickActionButton_Layout Jump, Jump2;
    Axis_Layout Movement;
    QuickActionButton_Layout Heal, Mana, Buff, Mount, SmartCursor, AutoFire, ZoomIn, ZoomOut;
    Panel_Layout ZoomBacking;
    QuickActionButton_Layout Interact, Fire, Fire2, Inventory, AutoSelect, GrappleSelect, TargetLockOn;
    FadeString_Layout ZoomValue;
    // Aiming by stick has layouts of its own, apart from the Fire and GrappleSelect buttons.
    Axis_Layout FireAxis, GrappleAxis;
    FadeString_Layout NotifySmartCursor, NotifyAutoFire, NotifyCombatTargeting, NotifyProfile;
    // Each of the four notices above has a twin here for the controller, so its text can sit
    // elsewhere or look different there.
    FadeString_Layout NotifySmartCursorController, NotifyAutoFireController, NotifyCombatTargetingController,
        NotifyProfileController;
    String_Layout ProfileSwitchString;

    LAYOUT_FIELDS(Jump, Jump2, Movement, Heal, Mana, Buff, Mount, SmartCursor, AutoFire, ZoomIn, ZoomOut, ZoomBacking,
                  Interact, Fire, Fire2, Inventory, AutoSelect, GrappleSelect, TargetLockOn, ZoomValue, FireAxis,
                  GrappleAxis, NotifySmartCursor, NotifyAutoFire, NotifyCombatTargeting, NotifyProfile,
                  NotifySmartCursorController, NotifyAutoFireController, NotifyCombatTargetingController,
                  NotifyProfileController, ProfileSwitchString)
};

} // namespace sod
