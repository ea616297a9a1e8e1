// How the runner reads each user's input, and switches between touch, controller, and keyboard and mouse.
#include "engine/input/Input.h"
#include "framework/input/Keyboard.h"
#include "framework/platform/DeviceKind.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/PerUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/threading/ThreadManager.h"
#include "game/items/ContentSamples.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/overlays/ItemTooltip.h"
#include "interface/overlays/TextInput.h"

namespace sod {
namespace {

using engine::Input::MouseCursorMode;
using QelPlatform::IsCurrentPlatform;

constexpr bool kOnMobile = IsCurrentPlatform(QelPlatformType::Mobile);
constexpr bool kOnSwitch = IsCurrentPlatform(QelPlatformType::Switch);
constexpr bool kOnAndroid = IsCurrentPlatform(QelPlatformType::Android);
constexpr bool kOnStadia = IsCurrentPlatform(QelPlatformType::Stadia);

/// Whoever plays with the mouse does not take the others' gamepads out of their hands.
struct Locks {
    // The setters below keep the keyboard and controller locks from standing together: setting
    // either clears the other, and setting the touch lock clears both.
    bool keyboard = false;
    bool controller = false;
    bool touch = false;
};

PerUser<Locks> _locks;

GUIKeyboardMappings& KeyboardMappings() {
    return *GUIInstance::Active->GUIKeyboardMappings;
}

GUIControllerNavigationController& Navigation() {
    return *GUIInstance::Active->GUIControllerNavigationController;
}

// Returns a reference, so callers both test and assign the flag that lives on the active GUI. It
// needs an active GUI, which is why PrimaryInputMode tests for null before it calls this.
bool& InControllerMode() {
    return GUIInstance::Active->GUIVirtualInputController->ControllerActive;
}

bool HasController() {
    return ControllerActionManager::Instance->HasController();
}

/// A pad that is pulled out takes its lock along, and may be back before anybody has looked.
bool HasLostController() {
    // On mobile EnterControllerMode takes the lock, so controller mode without that lock means it
    // was cleared since, even if a pad is connected now. Elsewhere only the missing pad counts.
    return !HasController() || (kOnMobile && !XNAEmberRunner::ControllerModeLocked());
}

bool IsControllerInUse() {
    return HasController() && ControllerActionManager::Instance->IsControllerActive();
}

/// The fingers are the first user's, and the others play on beside them. One of them also presses a phone's back key.
bool IsScreenTouched() {
    const bool backKey = DeviceKind::IsHandheld() && KeyboardInput::GetKeyUp(KeyCode::Escape);
    // For anybody but the primary user this is false whatever the screen reports, so a touch does
    // not end another user's controller mode.
    return Main::IsPrimaryUser() && (backKey || CursorManager::Instance->GetRealTouchCount() > 0);
}

bool HasCursors() {
    return CursorManager::Instance->GetNumCursors() > 0;
}

// Leaves activating the navigation to the callers, because TryEnterControllerMode has to skip that
// step when the controller was locked already.
void EnterControllerMode() {
    InControllerMode() = true;
    ControllerActionManager::Instance->HearFreshPresses();
    if (ControllerDevice* pad = ControllerActionManager::Instance->ActiveController()) {
        pad->ProlongPresses();
    }
    if (kOnMobile) {
        // This also clears the keyboard lock. HasLostController expects the lock to be held for as
        // long as controller mode lasts on mobile.
        XNAEmberRunner::SetMobileControllerLocked(true);
    }
}

void ReleaseStaleLocks() {
    if (XNAEmberRunner::ControllerModeLocked() && !HasController()) {
        XNAEmberRunner::SetMobileControllerLocked(false);
    }
    // Has to happen before the mode is detected: StayOnKeyboardUnlessDisplaced returns early while
    // the keyboard lock stands, so the controller in use could not take over.
    if (XNAEmberRunner::KeyboardModeLocked() && IsControllerInUse()) {
        XNAEmberRunner::SetMobileKeyboardLocked(false);
    }
}

/// Unless it is locked, the keyboard gives way to a controller or a finger.
void StayOnKeyboardUnlessDisplaced() {
    // Cleared before the lock is looked at, so that a locked keyboard ends controller mode too.
    // EnterControllerMode sets it again if a pad takes over.
    InControllerMode() = false;
    if (XNAEmberRunner::KeyboardModeLocked()) {
        return;
    }
    if (IsControllerInUse()) {
        // The keyboard has to be switched off here, because PrimaryInputMode and CurrentInputMode
        // both ask about it before they ask about the controller.
        KeyboardMappings().SetKeyboardEnabled(false);
        EnterControllerMode();
        Navigation().Activate();
    } else if (IsScreenTouched()) {
        KeyboardMappings().SetKeyboardEnabled(false);
    }
}

/// Tooltips name the buttons to press, so they have to be worded again. Not while a world is made or loaded, though:
/// its special modes decide which variant an item is, and the menus show no tooltips.
void RefreshTooltipsOnModeChange() {
    const ForcedInputMode mode = XNAEmberRunner::PrimaryInputMode();
    ForcedInputMode& last = GUIInstance::Active->LastPrimaryInputMode;
    // When the refresh is put off, the last mode stays as it was, so the difference is still there
    // to be noticed once the threads have finished.
    if (mode == last || (Main::gameMenu() && ThreadManager::IsAnyUserThreadRunning())) {
        return;
    }
    last = mode;
    ContentSamples::ResetItemTooltips();
    ItemTooltip::InvalidateTooltips();
}

} // namespace

// Cursors, pads and navigation are brought up to date before the mode is decided from them. The
// virtual controller and the interface layer come last, so that they run under the mode just
// chosen.
void XNAEmberRunner::UpdateUserInput(int userPosition, float timeDelta) {
    // The cursors are updated in the first user's call only, except on Switch, where each user's
    // call does it.
    if (userPosition == 0 || kOnSwitch) {
        CursorManager::Instance->UpdateCursors();
        DeviceKind::screenWasTouched |= !engine::Input::Touches().empty();
    }
    ControllerActionManager::Instance->OnUpdate(timeDelta);
    Navigation().UpdateUINavigation(timeDelta);
    QelPlatform::PS4::UpdateMouse();
    QelPlatform::IOS::UpdateMouse();
    if (kOnMobile) {
        ReleaseStaleLocks();
    }
    UpdateInputMode(userPosition);
    if (kOnMobile && userPosition == 0) {
        UpdateMouseCursorMode();
    }
    RefreshTooltipsOnModeChange();
    GUIInstance::Active->GUIVirtualInputController->Update(timeDelta);
    XNAUIInputLayer::Instance->Update(timeDelta);
}

void XNAEmberRunner::UpdateInputMode(int userPosition) {
    // Guests use their gamepads whoever has the keyboard.
    if (userPosition != 0) {
        DetectInputMode(userPosition);
    } else if (KeyboardOpen) {
        if (!Main::AreKeysForWriting()) {
            // Movement made while writing would otherwise count as a wish for the mouse. Detection
            // itself waits for the next update.
            lastMousePosition = MousePosition();
            KeyboardOpen = false;
        } else if (InControllerMode() && !HasController()) {
            // Its battery may end while somebody writes.
            DetectInputMode(userPosition);
        }
    } else if (Main::AreKeysForWriting()) {
        KeyboardOpen = true;
    } else if (DelayInputSwitch >= 0) {
        // A value of 2 holds detection back for three updates, at 2, 1 and 0, and ends at -1. The
        // mouse position is followed meanwhile, so that movement during the wait is not taken for
        // a request afterwards.
        DelayInputSwitch--;
        lastMousePosition = MousePosition();
    } else {
        DetectInputMode(userPosition);
    }
}

// Settles the mode by precedence: the touch lock first, then the keyboard, then entering or
// leaving controller mode.
void XNAEmberRunner::DetectInputMode(int userPosition) {
    // Must come before the mouse position is stored, since it finds movement by comparing the two.
    // It is more than a test: it may switch the keyboard on and take its lock.
    const bool keyboardRequested = DetectKeyboardRequest(userPosition);
    lastMousePosition = MousePosition();

    if (TouchModeLocked()) {
        if (InControllerMode() || KeyboardMappings().KeyboardEnabled()) {
            KeyboardMappings().SetKeyboardEnabled(false);
            InControllerMode() = false;
        }
    } else if (keyboardRequested) {
        StayOnKeyboardUnlessDisplaced();
    } else if (!InControllerMode()) {
        TryEnterControllerMode();
    } else if (HasLostController() || IsScreenTouched()) {
        // Makes a locked controller wait afresh in TryEnterControllerMode instead of returning on
        // a flag left from an earlier touch.
        switchNextFrame = false;
        InControllerMode() = false;
        // Without a touch screen there would be nothing to press the touch controls with.
        const bool leavesOnlyKeyboard = kOnStadia || (userPosition == 0 && !DeviceKind::HasTouchScreen());
        if (leavesOnlyKeyboard && !IsScreenTouched()) {
            KeyboardMappings().SetKeyboardEnabled(true);
        }
    }
}

bool XNAEmberRunner::DetectKeyboardRequest(int userPosition) {
    if (KeyboardModeLocked()) {
        KeyboardMappings().SetKeyboardEnabled(true);
        return true;
    }
    if (userPosition != 0) {
        return false;
    }
    // A last position with a negative coordinate is not compared. Going from (-1, -1) to (300,
    // 200) is no movement, while going from (300, 200) to (301, 200) is.
    const bool mouseMoved =
        lastMousePosition.X >= 0 && lastMousePosition.Y >= 0 && lastMousePosition != MousePosition();
    const bool inUse = Keyboard::keyboardActive || mouseMoved || GetMouseButton(0) || GetMouseButton(1);
    // A finger can stand in for the mouse in MousePosition and GetMouseButton, so a touched screen
    // must not pass for mouse use.
    if (inUse && !kOnSwitch && !TouchInputKeyboardLocked() && !IsScreenTouched()) {
        if (kOnMobile) {
            SetMobileKeyboardLocked(true);
        }
        if (!KeyboardMappings().KeyboardEnabled()) {
            ControllerActionManager::Instance->HearFreshPresses();
        }
        KeyboardMappings().SetKeyboardEnabled(true);
    }
    // Answers with the mode and not with this update's activity, so the keyboard stays requested
    // while nobody types, until something switches it off.
    return KeyboardMappings().KeyboardEnabled();
}

void XNAEmberRunner::TryEnterControllerMode() {
    if (!HasController()) {
        return;
    }
    // Outside mobile, a connected pad gets controller mode on the first update without a press. A
    // cursor on the screen holds it back in either case.
    if ((IsControllerInUse() || (firstUpdate && !kOnMobile)) && !HasCursors()) {
        // Read beforehand, because on mobile EnterControllerMode takes the lock itself and the
        // answer would then always be yes.
        const bool wasLocked = ControllerModeLocked();
        EnterControllerMode();
        if (!wasLocked) {
            Navigation().Activate();
        }
    } else if (ControllerModeLocked()) {
        // A finger only borrowed the screen: the controller gets it back a frame after the finger has gone.
        if (switchNextFrame) {
            EnterControllerMode();
            Navigation().UpdateCursorPosition();
            switchNextFrame = false;
        } else if (!HasCursors()) {
            switchNextFrame = true;
        }
    }
}

void XNAEmberRunner::UpdateMouseCursorMode() {
    // The system cursor stays for writing and for locked touch. The game draws its own for
    // keyboard and mouse, and the remaining cases hide it.
    MouseCursorMode mode = MouseCursorMode::System;
    if (!Main::AreKeysForWriting()) {
        if (PrimaryInputMode() == ForcedInputMode::KeyboardMouse) {
            mode = MouseCursorMode::DrawnByGame;
        } else if (!TouchModeLocked()) {
            mode = MouseCursorMode::Hidden;
        }
    }
    if (static_cast<int>(mode) != mobileMouseMode) {
        SetMobileMouseMode(static_cast<int>(mode));
    }
}

void XNAEmberRunner::SetMobileMouseMode(int mode) {
    mobileMouseMode = mode;
    if (kOnAndroid) {
        engine::Input::SetMouseCursorMode(static_cast<MouseCursorMode>(mode));
    }
}

ForcedInputMode XNAEmberRunner::PrimaryInputMode() {
    // Texts are also worded where nobody has a GUI, as on a dedicated server.
    if (GUIInstance::Active == nullptr) {
        return ForcedInputMode::Touch;
    }
    if (KeyboardMappings().KeyboardEnabled()) {
        return ForcedInputMode::KeyboardMouse;
    }
    // The lock counts as well as the mode, so a finger that borrows the screen from a locked
    // controller does not change the answer, and tooltips are not reworded for it.
    if (InControllerMode() || ControllerModeLocked() ||
        IsCurrentPlatform(QelPlatformType::PS4 | QelPlatformType::XBOXONE)) {
        return ForcedInputMode::Controller;
    }
    return kOnStadia ? ForcedInputMode::KeyboardMouse : ForcedInputMode::Touch;
}

// Tells what is in use at this moment: during such a borrowed touch it says Touch where
// PrimaryInputMode says Controller. Unlike that method it needs an active GUI.
ForcedInputMode XNAEmberRunner::CurrentInputMode() {
    if (KeyboardMappings().KeyboardEnabled()) {
        return ForcedInputMode::KeyboardMouse;
    }
    return InControllerMode() ? ForcedInputMode::Controller : ForcedInputMode::Touch;
}

bool XNAEmberRunner::ControllerModeLocked() {
    return kOnSwitch || (kOnMobile && _locks.Mine().controller);
}

bool XNAEmberRunner::KeyboardModeLocked() {
    return kOnMobile && _locks.Mine().keyboard;
}

bool XNAEmberRunner::TouchModeLocked() {
    return kOnMobile && _locks.Mine().touch;
}

bool XNAEmberRunner::TouchInputKeyboardLocked() {
    // On Android without a mouse, activity cannot switch the keyboard on through
    // DetectKeyboardRequest.
    return TouchModeLocked() || (kOnAndroid && !engine::Input::mousePresent);
}

// This and the next two return the stored lock without asking for the platform. On Switch,
// ControllerModeLocked is true whatever is stored here.
bool XNAEmberRunner::MobileKeyboardLocked() {
    return _locks.Mine().keyboard;
}

bool XNAEmberRunner::MobileControllerLocked() {
    return _locks.Mine().controller;
}

bool XNAEmberRunner::MobileTouchLocked() {
    return _locks.Mine().touch;
}

void XNAEmberRunner::SetMobileKeyboardLocked(bool locked) {
    _locks.Mine().keyboard = locked;
    // Only taking a lock touches the others. Releasing one changes nothing else, which is also
    // what ends the calls between these setters.
    if (locked) {
        SetMobileControllerLocked(false);
    }
}

void XNAEmberRunner::SetMobileControllerLocked(bool locked) {
    _locks.Mine().controller = locked;
    if (locked) {
        SetMobileKeyboardLocked(false);
    }
}

void XNAEmberRunner::SetMobileTouchLocked(bool locked) {
    _locks.Mine().touch = locked;
    if (locked) {
        SetMobileKeyboardLocked(false);
        SetMobileControllerLocked(false);
    }
}

} // namespace sod
