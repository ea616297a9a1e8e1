#include "interface/hud/HudContext.h"

#include "framework/graphics/SpriteBatch.h"
#include "framework/input/Mouse.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/menus/GUISettings.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod::Hud {

float FrameSeconds() {
    return ControllerActionAxis::ElapsedTime;
}

bool FreshPress() {
    return Main::mouseLeft() && Main::mouseLeftRelease();
}

bool SettingsVisible() {
    return Gui().GUISettings->Visible();
}

bool KeyboardEnabled() {
    return Gui().GUIKeyboardMappings->KeyboardEnabled();
}

bool ControllerConnected() {
    return ControllerActionManager::AnyControllerConnected();
}

bool GamepadMode() {
    return Gui().GUIVirtualInputController->ControllerActive;
}

ControllerDevice* ActiveController() {
    return ControllerActionManager::Instance->ActiveController();
}

bool SideWidgetsHidden() {
    GUIPageIcons& pages = *Gui().GUIPageIcons;
    return SettingsVisible() || !pages.DrawRightPageHUD() ||
           (pages.UsingTouchUI() && Gui().GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown);
}

void DrawInOrder() {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
}

void LoadInventoryAnchor() {
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    if (auto* group = profile != nullptr ? profile->GetCategoryGrouping(PageCategory::Inventory, true) : nullptr) {
        group->LoadPageAnchor();
    }
}

void ClearAutoSelect() {
    GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    controls.AutoSelectToggleTouchValue = false;
    controls.AutoSelectToggleControllerValue = false;
    controls.AutoSelectToggleKeyboardValue = false;
}

void PointCursorAt(GUIControllerItem& navigator) {
    GUIControllerNavigationController& navigation = *Gui().GUIControllerNavigationController;
    if (navigation.CurrentNavigationItem != nullptr) {
        return;
    }
    navigation.CurrentNavigationItem = &navigator;
    navigation.UpdateCursorPosition();
    Mouse::UpdateUICursorPoint();
    navigation.CurrentNavigationItem = nullptr;
}

void ReleaseFocus(const GUIControllerItem* navigator) {
    GUIControllerItem*& focus = Gui().GUIControllerNavigationController->CurrentNavigationItem;
    if (focus == navigator) {
        focus = nullptr;
    }
}

} // namespace sod::Hud
