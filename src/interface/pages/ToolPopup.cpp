/*
 * Opens and closes the options of a held tool and keeps the pointer and gamepad state in step with
 * that. The toggle either closes the popup or clears other popups and hands over to the derived
 * Open, which can call Intercept to claim presses. Close undoes this, giving back the gamepad
 * focus and the interceptor.
 */
#include "interface/pages/ToolPopup.h"

#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/pages/PageContext.h"

namespace sod {

using namespace Page;

bool ToolPopup::CanInteract() {
    const Player& player = Main::LocalPlayer();
    return GUIQuickActionButton::GetMouseNPC() != nullptr || Main::signHover() >= 0 ||
           (player.cursorItemIconEnabled && (player.cursorItemIconID > 0 || player.cursorChestItemIconID > 0));
}

Vector2 ToolPopup::WorldCursorOnScreen() {
    return XNAEmberRunner::AdjustWorldPositionForUI(Main::screenPosition() +
                                                    Vector2(Main::worldMouseX(), Main::worldMouseY()));
}

void ToolPopup::PlayerMenuDisplayToggle() {
    // Close does nothing while the popup is down, so with something to interact with under the
    // cursor the action merely leaves it shut.
    if (DisplayOptions || CanInteract() || Main::LocalPlayer().tileInteractionHappened) {
        Close();
        return;
    }
    BackAction()->DisableUnitlClear = true;
    Gui().ClosePopups();
    // Set after ClosePopups, so that a Close reached from there would still find the popup down
    // and return early.
    DisplayOptions = true;
    Open();
}

// Only the latest interceptor is remembered for Close to unregister, so call this once for each
// opening.
void ToolPopup::Intercept(GUIInputRegionExclusive::IsOverHandler isOver) {
    PickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(std::move(isOver));
    PickingInterceptor->Active = true;
}

void ToolPopup::Close() {
    if (!DisplayOptions) {
        return;
    }
    if (Focus() == Controller()) {
        Focus() = nullptr;
    }
    DisplayOptions = false;
    if (PickingInterceptor) {
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(std::exchange(PickingInterceptor, nullptr));
    }
    if (Icons().excludeFocus) {
        Gui().GUIHotbar->SetItem(Main::LocalPlayer().selectedItem);
    }
}

// A region from 900 with length 200 on a screen of 1000 moves by -100, one from -20 moves by 20,
// and one that fits by 0. A negative start is looked at first, so a region that is too long is
// aligned to its start.
Vector2 ToolPopup::ShiftOntoScreen(Rectangle region) {
    const auto shift = [](int start, int length, int limit) {
        return ToFloat(start < 0 ? -start : Min(limit - start - length, 0));
    };
    const Point screen = LayoutCalculator::ScreenSize();
    return {shift(region.X, region.Width, screen.X), shift(region.Y, region.Height, screen.Y)};
}

/// Lists the gamepad's way out; true when it is taken.
bool ToolPopup::OfferClosing() const {
    Offer(ActionSource::InterfaceRight, BackAction(), Language::GetTextValue("Mobile.FilterItemsClose"));
    return PadConnected() && WentUp(BackAction());
}

} // namespace sod
