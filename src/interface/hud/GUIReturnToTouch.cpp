/*
 * Draws the button and the question that bring a mobile device back from a locked gamepad or
 * keyboard to touch. Draw has to run in each frame, since it also times the last touch, which
 * IsOffered reads. A press on the button, in DrawHUD or in Draw, leads to OpenPrompt, and from
 * then on displayPopup makes Draw show the question through DrawPrompt. Accepting runs
 * ReleaseLocks, and both answers end in ClosePrompt.
 */
#include "interface/hud/GUIReturnToTouch.h"

#include "content/ids/SoundKinds.h"
#include "engine/input/Input.h"
#include "framework/platform/DeviceKind.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/texts/Lang.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/MenuControls.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

using Hud::Gui;

/// Frames in which the pad or key that answered cannot take the input back.
constexpr int kInputSwitchDelay = 10;

bool Applies() {
    return QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) && DeviceKind::HasTouchScreen() &&
           XNAEmberRunner::PrimaryInputMode() != ForcedInputMode::Touch;
}

/// The fingers on the screen are the first user's, so nobody else can go back to touch.
bool Locked() {
    return Main::IsPrimaryUser() && (XNAEmberRunner::ControllerModeLocked() || XNAEmberRunner::KeyboardModeLocked());
}

// Draws the button as well as testing it, so a call skipped by a short-circuit leaves the button
// off the screen for that frame.
bool Clicked(const TransactionButton_Layout& button, std::string_view label, float& scale) {
    return GUITransactionButton::Draw(button, nullptr, label, false, scale) ==
           GUITransactionButton::InputState::Clicked;
}

// Lifts both locks, since Locked holds while either is set.
void ReleaseLocks() {
    XNAEmberRunner::DelayInputSwitch = kInputSwitchDelay;
    XNAEmberRunner::SetMobileControllerLocked(false);
    XNAEmberRunner::SetMobileKeyboardLocked(false);
    Gui().GUIKeyboardMappings->SetKeyboardEnabled(false);
    Gui().GUIVirtualInputController->ControllerActive = false;
}

} // namespace

// Tests the mode and the lock besides the flag, because a lock can end before Draw gets to clear
// displayPopup.
bool GUIReturnToTouch::Asks() const {
    return displayPopup && XNAEmberRunner::PrimaryInputMode() != ForcedInputMode::Touch && Locked();
}

bool GUIReturnToTouch::IsOffered() const {
    constexpr float kSecondsOnDesktop = 10;
    // An open question outlasts the time limit. The clock starts at 0, so a desktop also shows the
    // button for the first ten seconds without a touch.
    return Applies() && Locked() &&
           (displayPopup || !DeviceKind::IsDesktop() || _secondsSinceTouch < kSecondsOnDesktop);
}

void GUIReturnToTouch::OpenPrompt() {
    GUIInstance& gui = Gui();
    gui.CloseDialoguesAndPopups();
    if (gui.GUIPageIcons->AnyPageSelected()) {
        gui.GUIPageIcons->Close(true);
    }
    displayPopup = true;
    gui.GUIControllerMappings->UpdateUIInteractionOverloads(GUIControllerMappings::InteractionOverloadState::NPC);
    // Registered at the first opening and reused through Active afterwards. The lambda captures
    // this, so the object must not move or die while it is registered.
    if (_displayBlocker == nullptr) {
        _displayBlocker =
            GUIInputRegionManager::Instance->RegisterPickingInterceptor([this](Vector2 at) { return IsOverPanel(at); });
    }
    _displayBlocker->Active = true;
    _controller.Activate();
}

// May run with no question open, even before the first one, when _displayBlocker is still null.
// The interceptor needs no change here: once displayPopup is false, IsOverPanel claims no
// position.
void GUIReturnToTouch::ClosePrompt() {
    Hud::ReleaseFocus(&_controller);
    displayPopup = false;
}

void GUIReturnToTouch::DrawHUD() {
    const bool hidden = !Gui().GUIPageIcons->DrawRightPageHUD() ||
                        (Hud::SettingsVisible() && !Gui().GUIInterfaceEdit->Enabled) || !IsOffered();
    if (hidden) {
        return;
    }
    Hud::DrawInOrder();
    // Gives the button an empty tooltip of its own. The earlier text comes back when the scope
    // ends, after ShowHoverItemName.
    const ScopedValue tooltip(Main::hoverItemName, std::string());
    const std::string label = Hud::KeyboardEnabled() ? Language::GetTextValue("Mobile.ReturnTouchAccept") : "";
    // Clicked stands first so that the button is drawn even while the question is open;
    // displayPopup then only discards the press.
    if (Clicked(Settings_Layout::Instance().ReturnTouch_HUD, label, scale) && !displayPopup) {
        OpenPrompt();
    }
    Main::ShowHoverItemName();
}

void GUIReturnToTouch::Draw(bool inBatch) {
    // Counted ahead of the returns below, so that time also passes in frames that draw nothing.
    _secondsSinceTouch = engine::Input::Touches().empty() ? _secondsSinceTouch + Hud::FrameSeconds() : 0;
    if (!Applies()) {
        return;
    }
    // The lock can end without an answer, and an open question then closes with it.
    if (!Locked()) {
        ClosePrompt();
        return;
    }
    // In the settings this button gives way to the one of DrawHUD while the interface editor is
    // on. Both animate the same scale.
    const bool showsButton =
        IsOffered() && (Hud::SettingsVisible() ? !Gui().GUIInterfaceEdit->Enabled : Main::gameMenu());
    if (!displayPopup && !showsButton) {
        return;
    }

    // The returns above leave the caller's batch untouched; from here on it is ended and must be
    // begun again below.
    if (inBatch) {
        Main::spriteBatch->End();
    }
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    if (displayPopup) {
        DrawPrompt();
    }
    // The lock is tested again because DrawPrompt may have released it since showsButton was
    // worked out.
    if (showsButton && Locked() &&
        Clicked(Settings_Layout::Instance().ReturnTouch_Menu, Language::GetTextValue("Mobile.ReturnTouchAccept"),
                scale) &&
        !displayPopup) {
        OpenPrompt();
    }
    Main::spriteBatch->End();
    Main::FlushBatches();
    if (inBatch) {
        Main::spriteBatch->Begin();
    }
}

void GUIReturnToTouch::DrawPrompt() {
    const Settings_Layout& layout = Settings_Layout::Instance();
    GUIControllerNavigationController& navigation = *Gui().GUIControllerNavigationController;
    // The interceptor claims the whole screen, so it rests while the question's own buttons are
    // handled. The last line sets it again if the question stays open.
    _displayBlocker->Active = false;
    GUIPanel::Draw(layout.ReturnTouch_Backing);
    GUIPanel::Draw(layout.ReturnTouch_MenuDivider);
    navigation.CurrentNavigationItem = &_controller;
    Menus::AddSelectHint();
    Menus::AddHint(navigation.UIAction[1], MenuText::Cancel);
    GUIString::Draw(layout.ReturnTouch_Prompt, Language::GetTextValue("Mobile.ReturnTouchPrompt"));

    float acceptScale = 0;
    float cancelScale = 0;
    const bool accepted =
        Clicked(layout.ReturnTouch_Accept, Language::GetTextValue("Mobile.ReturnTouchAccept"), acceptScale);
    // The button comes before the keys in this chain, so it is drawn whichever of them answers.
    const bool cancelled = Clicked(layout.ReturnTouch_Cancel, Language::GetTextValue(MenuText::Cancel), cancelScale) ||
                           KeyboardInput::GetKeyUp(KeyCode::Escape) ||
                           (Hud::ControllerConnected() && navigation.UIAction[1]->GetButtonUp(Hud::ActiveController()));
    if (accepted) {
        ReleaseLocks();
    }
    for (const bool answered : {accepted, cancelled}) {
        if (answered) {
            ClosePrompt();
            SoundEngine::PlaySound(SoundID::MenuClose);
        }
    }
    _displayBlocker->Active = displayPopup;
}

} // namespace sod
