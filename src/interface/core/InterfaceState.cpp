/*
 * Answers questions about the mouse cursor and its targets by combining interface state that is
 * mostly held elsewhere. The smart cursor's setting belongs to the active interface, so reading
 * and changing it both go through GUIInstance::Active, and without one it reads as off and changes
 * are dropped.
 */
#include "game/state/InterfaceState.h"

#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/state/UserSettings.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/VirtualControllerInputState.h"

namespace sod::Main {

Item HoverItem;
Item tooltipPrefixComparisonItem;
Item clearItem;

bool ThickMouse() {
    // Only a border with all four components at zero counts as none.
    return MouseBorderColor() != Color(0, 0, 0, 0);
}

bool GamepadDisableCursorItemIcon() {
    return PlayerInput::UsingGamepad() && GamepadDisableCursorItemIconInner;
}

bool SmartCursorIsUsed() {
    return SmartCursorWanted();
}

bool SmartCursorWanted() {
    // A dedicated server has no interface.
    return GUIInstance::Active != nullptr && GUIInstance::Active->VirtualControllerInputState->SmartDigEnabled();
}

void SetSmartCursorWanted(bool wanted) {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->VirtualControllerInputState->SetSmartDigEnabled(wanted);
    }
}

bool HasSmartInteractTarget() {
    // A tile needs both coordinates, so one that is still -1 means no tile.
    return SmartInteractNPC() != -1 || (SmartInteractX() != -1 && SmartInteractY() != -1) || SmartInteractProj() != -1;
}

void SetMouseNPC(int index, int type) {
    mouseNPCIndex() = index;
    mouseNPCType() = type;
}

void SetMouseNPC_ToHousingQuery() {
    SetMouseNPC(-1, 0);
}

} // namespace sod::Main
