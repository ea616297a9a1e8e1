/*
 * Lets player code query and steer the interface without handling its pages. Nearly every request
 * first checks GUIInstance::Active; when it is null, commands do nothing, the controller and
 * keyboard queries answer false, and ChosenRubble returns no value. AimsAtWorld builds on two of
 * the other queries, and ToggleToolMenu uses HoldsRubbleMaker to choose its menu.
 */
#include "game/state/requests/PlayerRequests.h"

#include "game/entities/Player.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/PageCategory.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUIWiresUI.h"

namespace sod {

bool GUI::IsControllerActive() {
    return GUIInstance::Active != nullptr && GUIInstance::Active->GUIVirtualInputController->ControllerActive;
}

bool GUI::IsKeyboardEnabled() {
    return GUIInstance::Active != nullptr && GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
}

// Not a pure query: asking the input layer for the world's cursor claims a free one.
bool GUI::HasWorldCursor() {
    return XNAUIInputLayer::Instance != nullptr && XNAUIInputLayer::Instance->GetWorldCursor() != nullptr;
}

bool GUI::AimsAtWorld() {
    // Only keyboard play depends on a world cursor. With the keyboard off, the left side is
    // already true and HasWorldCursor() is not called, so no cursor is claimed. With no interface
    // IsKeyboardEnabled() is false, and the answer is therefore true.
    return !IsKeyboardEnabled() || HasWorldCursor();
}

void GUI::CloseAllPages() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIPageIcons->Close(true);
    }
}

void GUI::OnPlayerDisconected(int playerIndex) {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIPVPIcons->OnPlayerDisconected(playerIndex);
    }
}

void GUI::OpenChestPage() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIPageIcons->OpenUI(PageCategory::Inventory, PageCategory::Chest);
    }
}

void GUI::OpenOutfitPage(bool isDoll) {
    if (GUIInstance::Active != nullptr) {
        // The inventory takes the left side in both cases; isDoll decides only what opens on the
        // right.
        GUIInstance::Active->GUIPageIcons->OpenUI(PageCategory::Inventory,
                                                  isDoll ? PageCategory::DisplayDoll : PageCategory::HatRack);
    }
}

void GUI::FocusOnPages() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIPageIcons->excludeFocus = false;
    }
}

void GUI::CloseDialoguesAndPopups() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->CloseDialoguesAndPopups();
    }
}

void GUI::ResetItemFilters() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIItemDuplication->ResetFilters();
        GUIInstance::Active->GUICrafting->ResetFilters();
    }
}

void GUI::ToggleToolMenu() {
    if (GUIInstance::Active == nullptr) {
        return;
    }
    // The wire menu has precedence: if both conditions hold, only that one is toggled.
    if (WiresUI::Settings::DrawToolModeUI()) {
        GUIInstance::Active->GUIWiresUI->PlayerMenuDisplayToggle();
    } else if (HoldsRubbleMaker()) {
        GUIInstance::Active->GUIRubbleMaker->PlayerMenuDisplayToggle();
    }
}

bool GUI::HoldsRubbleMaker() {
    // A static call, so it works without an active interface and needs no null check.
    return GUIRubbleMaker::DrawRubbleModeUI();
}

std::optional<GUI::RubbleChoice> GUI::ChosenRubble() {
    if (GUIInstance::Active == nullptr) {
        return std::nullopt;
    }
    GUIRubbleMaker& menu = *GUIInstance::Active->GUIRubbleMaker.get();
    // Refreshing comes first so that the selection tested next is the one left after the refresh.
    menu.RefreshOptions();
    // Both pointers are dereferenced below, so half a selection, such as a material without an
    // option, counts as none.
    if (menu.SelectedMaterial == nullptr || menu.SelectedOption == nullptr) {
        return std::nullopt;
    }
    return RubbleChoice{menu.SelectedMaterial->ItemTypeToConsume, *menu.SelectedOption};
}

void GUI::AddGhostControls(Player& player) {
    if (GUIInstance::Active == nullptr) {
        return;
    }
    using Control = GUIVirtualInputController::ControlType;
    GUIVirtualInputController& touch = *GUIInstance::Active->GUIVirtualInputController.get();
    // Or-ing adds the touch controls to what is already set. A controlLeft that is true stays true
    // when Left is not pressed on the screen, and one that is false becomes true when it is. Plain
    // assignment would wipe out input from elsewhere.
    player.controlLeft |= touch.Pressed[Control::Left];
    player.controlRight |= touch.Pressed[Control::Right];
    player.controlJump |= touch.Pressed[Control::Jump];
    player.controlUp |= touch.Pressed[Control::Up];
    player.controlDown |= touch.Pressed[Control::Down];
    // Cleared whatever its value, so an inventory press is not left waiting after this call.
    touch.InventoryToggle = false;
}

void GUI::ClearNavigationFocus() {
    if (GUIInstance::Active != nullptr) {
        GUIInstance::Active->GUIControllerNavigationController->CurrentNavigationItem = nullptr;
    }
}

} // namespace sod
