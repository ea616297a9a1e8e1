/*
 * Turns mouse and keyboard samples into the triggers and mouse fields that the game reads.
 * UpdateInput runs the steps in a fixed order: it resets the triggers, samples the mouse, passes
 * keys and mouse buttons through the current profile, updates the trigger pack, and then hands
 * scroll, position and buttons to Main. The steps share Triggers(), MouseKeys and
 * CurrentInputMode, and since the keyboard is read after the mouse, it has the last word on the
 * mode. The remaining functions deal with focus changes, rebinding, a saved cursor position and
 * the cursor mode behind hints and highlights.
 */
#include "game/controls/PlayerInput.h"

#include "app/loop/Pause.h"
#include "framework/platform/QelPlatform.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/InterfaceState.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/overlays/TextInput.h"

namespace sod::PlayerInput {
namespace {

bool _lastActivityState = false;
/// The keys that were held when the window last gained or lost the focus.
List<Keys> _invalidatorCheck;
// Empty while no trigger is being rebound, which is how CurrentlyRebinding tells.
std::string _listeningTrigger;
InputMode _listeningInputMode = InputMode::Keyboard;

bool WindowActive() {
    return Deref(XNAEmberRunner::_instance)._game->IsActive;
}

bool KeyboardAndMousePlay() {
    return GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
}

void ReadMouse() {
    MouseInfoOld() = std::exchange(MouseInfo(), Mouse::GetState());
    const MouseState& mouse = MouseInfo();
    ScrollWheelValue() += mouse.ScrollWheelValue;

    const bool moved =
        mouse.Position() != MouseInfoOld().Position() || mouse.ScrollWheelValue != MouseInfoOld().ScrollWheelValue;
    // The cursor is written only when the mouse has moved or scrolled, so a position set by other
    // means, such as the D-pad snap, holds while the mouse lies still.
    if (moved) {
        MouseX() = ToInt(RawMouseScale.X * ToFloat(mouse.X));
        MouseY() = ToInt(RawMouseScale.Y * ToFloat(mouse.Y));
    }

    const std::pair<ButtonState, const char*> buttons[] = {{mouse.LeftButton, "Mouse1"},
                                                           {mouse.RightButton, "Mouse2"},
                                                           {mouse.MiddleButton, "Mouse3"},
                                                           {mouse.XButton1, "Mouse4"},
                                                           {mouse.XButton2, "Mouse5"}};
    MouseKeys.Clear();
    for (const auto& [state, name] : buttons) {
        // Without the focus the position is still followed, but no button counts as pressed.
        if (state == ButtonState::Pressed && WindowActive()) {
            MouseKeys.Add(name);
        }
    }

    if (moved || !MouseKeys.empty()) {
        CurrentInputMode = InputMode::Mouse;
        Triggers().Current.UsedMovementKey = false;
    }
}

/// The blocked key is ignored for as long as it stays down.
void RemoveBlockedKey(List<Keys>& held) {
    if (held.RemoveAll([](Keys key) { return KeyName(key) == Main::blockKey(); }) == 0) {
        Main::blockKey() = KeyName(Keys::None);
    }
}

/// No action of the keyboard's own opens the camera, so its key is looked up here.
void ReadCameraKey() {
    const List<std::string>* keys =
        CurrentProfile().InputModes.At(InputMode::Keyboard).KeyStatus.Find(TriggerNames::ToggleCameraMode);
    if (keys == nullptr || WritingText || GUIInstance::Active->GUIKeyboardMappings->performingBinding) {
        return;
    }
    // Added to what the keyboard pass found, so it cannot switch the trigger off. It also serves
    // keyboard and mouse play, where ReadKeyboard returns before it reaches any trigger. Names
    // that are no key code are passed over.
    Triggers().Current.ToggleCameraMode() |= std::ranges::any_of(*keys, [](const std::string& name) {
        const std::optional<KeyCode> key = ParseKeyCode(name);
        return key && KeyboardInput::GetKey(*key);
    });
}

/// Returns whether anything reached the triggers.
bool ReadKeyboard() {
    List<Keys> held = Main::keyState.GetPressedKeys();
    if (held.empty() && MouseKeys.empty()) {
        return false;
    }
    // Taken before the blocked key is removed, so a blocked Shift or Alt still counts for the
    // combinations below.
    const bool shift = held.Contains(Keys::LeftShift) || held.Contains(Keys::RightShift);
    const bool alt = held.Contains(Keys::LeftAlt) || held.Contains(Keys::RightAlt);
    RemoveBlockedKey(held);
    if (KeyboardAndMousePlay()) {
        return false;
    }

    // These two combinations belong to the system and to the store's overlay.
    if (alt || (shift && QelPlatform::IsCurrentPlatform(QelPlatformType::Steam))) {
        held.Remove(Keys::Tab);
    }
    // Typed letters must not act as triggers. The mouse buttons are still processed.
    if (WritingText) {
        held.Clear();
    }

    const InputMode mode = Main::gameMenu() && !WritingText ? InputMode::KeyboardUI : InputMode::Keyboard;
    const KeyConfiguration& configuration = CurrentProfile().InputModes.At(mode);
    for (const Keys key : held) {
        // A key that was down in the previous sample takes its trigger state over from the old
        // set; only a new press goes through Processkey.
        if (Main::oldKeyState.IsKeyDown(key)) {
            configuration.CopyKeyState(Triggers().Old, Triggers().Current, KeyName(key));
        } else {
            configuration.Processkey(Triggers().Current, KeyName(key));
        }
    }
    for (const std::string& button : MouseKeys) {
        configuration.Processkey(Triggers().Current, button);
    }

    // Asked again because the steps above may have removed the only keys held. Such keys neither
    // change the input mode nor count as actionable input.
    if (held.empty() && MouseKeys.empty()) {
        return false;
    }
    // A mouse button alone gets this far too, and then replaces the Mouse mode that ReadMouse has
    // just set.
    CurrentInputMode = InputMode::Keyboard;
    return true;
}

void OpenWheelOfHeldHotbarTrigger() {
    TriggersPack& triggers = Triggers();
    // The request is used up whether or not a wheel opens, so an unmet one does not linger until a
    // later update.
    const bool wanted = std::exchange(MiscSettingsTEMP::HotbarRadialShouldBeUsed, false);
    // Exactly one of the two triggers has to be held, since both together would not tell which
    // wheel is meant.
    if (wanted && CurrentProfile().HotbarAllowsRadial() &&
        triggers.Current.HotbarMinus() != triggers.Current.HotbarPlus()) {
        const TriggerNames wheel =
            triggers.Current.HotbarMinus() ? TriggerNames::RadialQuickbar : TriggerNames::RadialHotbar;
        triggers.Current[wheel] = true;
        // The trigger pack has been updated by now, so a release it noted for the wheel has to be
        // taken back by hand.
        triggers.JustReleased[wheel] = false;
    }
}

void UpdateMainMouseButtons() {
    // Must come before the new button states, because released means up in the previous update. On
    // the first update of a press both fields are true, which marks a click; on the second only
    // the button is.
    Main::mouseLeftRelease() = !Main::mouseLeft();
    Main::mouseRightRelease() = !Main::mouseRight();
    Main::mouseLeft() = Triggers().Current.MouseLeft();
    Main::mouseRight() = Triggers().Current.MouseRight();

    if (KeyboardAndMousePlay()) {
        const GUIInstance& gui = *GUIInstance::Active;
        // Without a world cursor neither mouse button reaches the world, though the touch control
        // for using an item still works as the left one.
        const bool inWorld = XNAUIInputLayer::Instance->GetWorldCursor() != nullptr;
        Main::mouseLeft() = (inWorld && gui.GUIKeyboardMappings->Fire->GetButtonState(nullptr)) ||
                            gui.GUIVirtualInputController->Pressed[GUIVirtualInputController::ControlType::UseButton];
        Main::mouseRight() = inWorld && gui.GUIKeyboardMappings->Interact->GetButtonState(nullptr);
    }
    // In company the world goes on behind a menu, and always while somebody writes.
    const bool isBusy = Main::IsWriting() || (GUIVirtualInputController::InGameUIOpen() && !Main::mapFullscreen());
    if (isBusy && !Main::gameMenu()) {
        Main::mouseLeft() = Main::mouseRight() = false;
    }
}

// Has to follow UpdateMainMouse, so that the values kept are those of this update.
void CacheZoomableValues() {
    CacheMousePositionForZoom();
    _originalLastMouseX = Main::lastMouseX();
    _originalLastMouseY = Main::lastMouseY();
    CacheOriginalScreenDimensions();
}

} // namespace

void UpdateInput() {
    SettingsForUI::UpdateCounters();
    Triggers().Reset();
    // The wheel's previous reading is set aside and the new one is summed up from zero. With 240
    // last time and 360 now, the delta further down is 120.
    ScrollWheelValueOld() = std::exchange(ScrollWheelValue(), 0);
    GamepadThumbstickLeft = GamepadThumbstickRight = Vector2::Zero;
    GrappleAndInteractAreShared =
        SettingsForUI::ShowGamepadHints() &&
        CurrentProfile().InputModes.At(InputMode::XBoxGamepad).DoGrappleAndInteractShareTheSameKey();
    // A lock of 3 suppresses the movement flag for three updates.
    if (NavigatorRebindingLock > 0) {
        NavigatorRebindingLock--;
        Triggers().Current.UsedMovementKey = false;
    }

    // The mouse goes first because ReadKeyboard also processes the buttons collected in MouseKeys.
    ReadMouse();
    const bool actionable = ReadKeyboard();
    ReadCameraKey();
    ScrollWheelValue() += GamepadScrollValue;
    Triggers().Update();
    OpenWheelOfHeldHotbarTrigger();

    ScrollWheelDeltaForUI = ScrollWheelDelta() = ScrollWheelValue() - ScrollWheelValueOld();
    // Cleared only after both keyboard readers have looked at it, so whoever is writing has to set
    // it again for each update.
    WritingText = false;
    UpdateMainMouse();
    UpdateMainMouseButtons();
    CacheZoomableValues();
    // Raised last, so that listeners find triggers, mouse and cached values complete.
    if (actionable) {
        OnActionableInput.Raise();
    }
}

void UpdateMainMouse() {
    Main::lastMouseX() = std::exchange(Main::mouseX(), MouseX());
    Main::lastMouseY() = std::exchange(Main::mouseY(), MouseY());
    Main::worldMouseX() = MouseX();
    Main::worldMouseY() = MouseY();
}

void CacheMousePositionForZoom() {
    _originalMouseX = Main::mouseX();
    _originalMouseY = Main::mouseY();
}

void CacheOriginalScreenDimensions() {
    _originalScreenWidth = Main::screenWidth();
    _originalScreenHeight = Main::screenHeight();
}

void ResetInputsOnActiveStateChange() {
    // Stores the new state while comparing, so the reset below runs once for each change of focus,
    // whether gained or lost.
    if (std::exchange(_lastActivityState, WindowActive()) == WindowActive()) {
        return;
    }
    MouseInfo() = MouseInfoOld() = {};
    Main::keyState = Keyboard::GetState();
    Main::keyCount = 0;
    // Twice, so that the old set is clear too and nothing counts as released.
    Triggers().Reset();
    Triggers().Reset();
    _invalidatorCheck = Main::keyState.GetPressedKeys();
}

bool InvalidateKeyboardSwap() {
    // Any change in the held keys ends the invalidation until the focus changes again. If Alt is
    // still down when the window returns, this is true until Alt is released, and pressing Alt
    // once more does not bring it back. With no key held it is false from the start.
    if (_invalidatorCheck != Main::keyState.GetPressedKeys()) {
        _invalidatorCheck.Clear();
    }
    return !_invalidatorCheck.empty();
}

void ListenFor(std::string triggerName, InputMode mode) {
    _listeningTrigger = std::move(triggerName);
    _listeningInputMode = mode;
}

const std::string& ListeningTrigger() {
    return _listeningTrigger;
}

bool CurrentlyRebinding() {
    return !_listeningTrigger.empty();
}

void LockOnCachePosition() {
    PreLockOnX() = MouseX();
    PreLockOnY() = MouseY();
}

// Restores whatever LockOnCachePosition stored last, so that one has to be called first.
void LockOnUnCachePosition() {
    MouseX() = PreLockOnX();
    MouseY() = PreLockOnY();
}

namespace SettingsForUI {

void SetCursorMode(CursorMode mode) {
    CurrentCursorMode = mode;
    if (mode == CursorMode::Mouse) {
        FramesSinceLastTimeInMouseMode = 0;
    }
}

void UpdateCounters() {
    if (CurrentCursorMode != CursorMode::Mouse) {
        FramesSinceLastTimeInMouseMode++;
    }
}

void TryRevertingToMouseMode() {
    // The count is 0 in mouse mode and stays 0 after leaving it until the next UpdateCounters. A
    // switch away from the mouse can therefore be undone within the same update, but not once the
    // count has reached 1.
    if (FramesSinceLastTimeInMouseMode <= 0) {
        SetCursorMode(CursorMode::Mouse);
        CurrentInputMode = InputMode::Mouse;
        Triggers().Current.UsedMovementKey = false;
    }
}

bool ShowGamepadHints() {
    return UsingGamepad() || UseSteamDeckIfPossible;
}

bool AllowSecondaryGamepadAim() {
    // False in one case only: the Steam Deck setting is on and the cursor is not in gamepad mode.
    return CurrentCursorMode == CursorMode::Gamepad || !UseSteamDeckIfPossible;
}

bool PushEquipmentAreaUp() {
    return UsingGamepad() && !UseSteamDeckIfPossible;
}

bool ShowGamepadCursor() {
    return UseSteamDeckIfPossible ? CurrentCursorMode == CursorMode::Gamepad : UsingGamepad();
}

bool HighlightThingsForMouse() {
    return !UsingGamepadUI() || CurrentCursorMode == CursorMode::Mouse;
}

bool PreventHighlightsForGamepad() {
    // Also true for the rest of the update in which mouse mode was left, since the counter moves
    // only at the start of the next one.
    return FramesSinceLastTimeInMouseMode == 0;
}

} // namespace SettingsForUI
} // namespace sod::PlayerInput
