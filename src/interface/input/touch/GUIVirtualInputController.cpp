// The controller's frame, and the fingers on its controls.
#include "interface/input/touch/GUIVirtualInputController.h"

#include "content/ids/MenuID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/input/Mouse.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/GolfState.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/requests/PlayerRequests.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIAxis.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/menus/GUIProfileSwitch.h"
#include "interface/menus/GUISettings.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

using Control = GUIVirtualInputController::ControlType;

/// How far up the movement stick goes for a jump.
constexpr float kJumpTilt = -0.35f;
/// While steering another entity, a held direction lets go for one frame in this many.
constexpr int pulseTimer = 8;
constexpr float kClosestTouchZoom = 0.5f;

GUIInstance& Gui() {
    return *GUIInstance::Active;
}

VirtualControllerInputState& Switches() {
    return *Gui().VirtualControllerInputState;
}

void ClickWorld() {
    Mouse::SetVirtualCursorOverride(Mouse::OverrideState::Click, ButtonState::Pressed, 0, 0);
}

/// -1 for a finger that holds none.
int SlotIndexOf(const Cursor& cursor) {
    // The pointer form of any_cast gives null, not an exception, for data that is empty or of
    // another type, as it is after SwitchProfile has reset it.
    const int* index = std::any_cast<int>(&cursor.InputLayerData);
    return index != nullptr ? *index : -1;
}

bool IsSwitchedOff(TouchAction action) {
    return (action == TouchAction::AutoFire && !CanBeToggled(Switches().TouchAimAndUse)) ||
           (action == TouchAction::SmartCursor && !CanBeToggled(Switches().TouchSmartCursor));
}

void Pulse(bool& pressed, int& heldFrames) {
    // While an entity is steered, counts 1 to 7 stay pressed, 8 lets go, and 9 to 15 are pressed
    // again. Otherwise the count stays 0, which needs its own test below because 0 % 8 is 0 as
    // well.
    heldFrames = pressed && Main::LocalPlayer().isOperatingAnotherEntity ? heldFrames + 1 : 0;
    pressed = pressed && (heldFrames == 0 || heldFrames % pulseTimer != 0);
}

} // namespace

GUIVirtualInputController::GUIVirtualInputController()
    : _inputLayer(100, [this](Cursor& cursor) { ClaimCursor(cursor, false); }),
      _inputLayer2(85, [this](Cursor& cursor) { ClaimCursor(cursor, true); }) {}

bool GUIVirtualInputController::HasGrapple() {
    return Main::LocalPlayer().QuickGrapple_GetItemToUse() != nullptr;
}

bool GUIVirtualInputController::InGameUIOpen() {
    return Gui().GUISettings->Visible() || Main::ingameOptionsWindow() || Main::inFancyUI() || Main::mapFullscreen() ||
           Main::menuMode() == MenuID::SteamMultiplayerOptions;
}

void GUIVirtualInputController::Update(float elapsedTime) {
    // Read before BeginFrame clears it; EndFrame needs it to tell a new press of the fire button
    // from a held one.
    const bool fireButtonWasFiring = fireButtonFiring;
    BeginFrame(elapsedTime);
    // BeginFrame has already cleared the flags and axes, so nothing stays pressed in a menu or
    // after death.
    if (Main::gameMenu() || (Main::LocalPlayer().dead && !Main::LocalPlayer().ghost)) {
        return;
    }

    if (!ControllerActionManager::AnyControllerConnected() && !Gui().GUIKeyboardMappings->KeyboardEnabled()) {
        UpdateTouches();
        if (XNAEmberRunner::TouchInputKeyboardLocked() && !ControllerActive) {
            UpdateKeyboardInTouchMode();
        }
        if (AutoSelectToggleTouch) {
            Pressed[Control::AutoSelect] = AutoSelectToggleTouchValue;
        }
        EndFrame(fireButtonWasFiring);
    } else if (!InGameUIOpen()) {
        UpdateGamepad();
        EndFrame(fireButtonWasFiring);
    } else if (!Main::mapFullscreen()) {
        return;
    }
    Gui().GUIZoom->UpdatePinchZoom();
}

void GUIVirtualInputController::BeginFrame(float elapsedTime) {
    if (!Main::gameMenu() && !Gui().GUIPageIcons->IsPageSelected(PageCategory::Housing)) {
        Switches().UpdateState(Main::LocalPlayer().HeldItem().type);
    }
    for (float* age : {&TimeSinceToggleSmartCursor, &TimeSinceToggleAutoFire, &TimeSinceModifyZoom,
                       &TimeSinceCombatTargeting, &TimeSinceProfileChanged}) {
        *age = Min(*age + elapsedTime, kNoticeHidden);
    }
    Mouse::SetRMBOverride(false, ButtonState::Released);
    Mouse::SetVirtualCursorOverride(Mouse::OverrideState::None, ButtonState::Released, 0, 0);

    // Last frame's flags are kept in their final form, with the changes made by UpdatePulses and
    // EndFrame, and this frame starts from none. A second run in the same frame would make new
    // presses look like held ones, and JustPressed would miss them.
    WasPressed = std::exchange(Pressed, {});
    wasMovementAxisActive = std::exchange(movementAxisActive, false);
    wasGrappleAxisActive = std::exchange(grappleAxisActive, false);
    wasFireAxisActive = std::exchange(fireAxisActive, false);
    fireFromHousing = anyActive = fireAxisFiring = fireButtonFiring = false;

    previousGrappleAxis = std::exchange(grappleAxis, {});
    previousMovementAxis = std::exchange(movementAxis, {});
    previousGridSnapAxis = std::exchange(gridSnapAxis, {});
    previousGrappleAxisScreenOffset = grappleAxisScreenOffset;
    fireAxis = {};
    gridSnapStep = {};
}

void GUIVirtualInputController::EndFrame(bool fireButtonWasFiring) {
    const bool usable = Switches().CurrentlyBoundCategory != VirtualControllerInputState::Category::NonFireItems;
    // The exchange stands on the left so that the request is used up even when the item has no
    // use; otherwise it would wait for a later frame.
    Pressed[Control::UseButton] = std::exchange(UseButtonPressed, false) && usable;

    // A press of the button while the stick fires lets go for a frame, and so uses the item afresh.
    const bool firing = fireAxisFiring ? !fireButtonFiring || fireButtonWasFiring : fireButtonFiring;
    if (Pressed[Control::UseButton] || (firing && (usable || fireFromHousing))) {
        Pressed[Control::Fire] = true;
        ClickWorld();
    }

    // The movement stick sets its direction flags without Press, so anyActive alone would miss a
    // walk.
    if (anyActive || Pressed[Control::Left] || Pressed[Control::Right] || Pressed[Control::Up] ||
        Pressed[Control::Down]) {
        Main::LocalGolfState().CancelBallTracking();
    }
    UpdateCursorMovement();
}

void GUIVirtualInputController::UpdateTouches() {
    for (const auto& cursor : CursorManager::Instance->_cursors) {
        if (cursor->InputLayer != &_inputLayer || !cursor->Down) {
            continue;
        }
        const TouchSlot slot = TouchSlot::Place(SlotIndexOf(*cursor));
        const Vector2 position = XNAEmberRunner::AdjustRealScreenForUI(cursor->Position);
        float margin = LayoutCalculator::FingerMargin();
        // A stick keeps its finger however far it slides, while most buttons work only as long as
        // the finger is on them or within the margin. Sliding back presses a button again, but
        // WasDown is then set, so the toggles do not take that for a first frame.
        if (slot.stick != nullptr) {
            UpdateTouchStick(slot, position);
        } else if (slot.button != nullptr && !IsSwitchedOff(slot.action)) {
            // A hook stays out wherever the finger slides.
            if (slot.action == TouchAction::GrappleFire ||
                GUIQuickActionButton::IsCursorOverExpanded(position, *slot.button, margin)) {
                PressTouchButton(slot, !cursor->WasDown);
            }
        }
    }
}

void GUIVirtualInputController::UpdateTouchStick(const TouchSlot& slot, Vector2 position) {
    Vector2 axis;
    if (slot.action == TouchAction::GrappleAxis) {
        // The finger is forced inside here, and the response curve stays on. The other two sticks
        // switch the curve off where they are round, since the thresholds applied to them are set
        // in raw tilt.
        grappleAxisActive = GUIAxis::IsCursorOver(position, *slot.stick, grappleAxisScreenOffset, grappleAxis,
                                                  grappleAxisCentre, wasGrappleAxisActive, true, false);
    } else if (slot.action == TouchAction::Move) {
        movementAxisActive = GUIAxis::IsCursorOver(position, *slot.stick, movementAxisScreenOffset, axis,
                                                   movementAxisCentre, wasMovementAxisActive, true, true);
        // The directions come first, as UpdatePulses works on the flags that this sets.
        UpdateMovementAxis(axis);
        UpdatePulses();
    } else {
        fireAxisActive = GUIAxis::IsCursorOver(position, *slot.stick, fireAxisScreenOffset, axis, fireAxisCentre,
                                               wasFireAxisActive, true, true);
        UpdateFireAxis(axis);
    }
}

void GUIVirtualInputController::PressTouchButton(const TouchSlot& slot, bool firstFrame) {
    const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    switch (slot.action) {
    case TouchAction::AutoFire:
        PressAutoFire(firstFrame);
        break;
    case TouchAction::SmartCursor:
        PressSmartCursor(firstFrame);
        break;
    case TouchAction::CombatTargetting:
        PressTargetLockOn(firstFrame);
        break;
    case TouchAction::Interact:
        Press(slot.flag);
        if (!Main::LocalPlayer().IsRightClickItemActive()) {
            ClickWorld();
        }
        break;
    case TouchAction::Fire:
        // Pressed[Fire] is left to EndFrame, which weighs the button against the stick and the
        // kind of item.
        anyActive = fireButtonFiring = true;
        break;
    case TouchAction::ZoomIn:
    case TouchAction::ZoomOut:
        Press(slot.flag);
        if (!Main::mapFullscreen()) {
            // The factor is applied once per tick, so the speed follows ticks and not drawn
            // frames: from a ZoomScale of 1, two ticks of ZoomIn give 0.975 * 0.975, about 0.951.
            // A smaller scale is a closer view.
            const float ticks = ToFloat(Main::ticksInFrame);
            Gui().GUIZoom->ZoomWorld(slot.action == TouchAction::ZoomIn
                                         ? Max(camera.ZoomScale * std::pow(0.975f, ticks), kClosestTouchZoom)
                                         : Min(camera.ZoomScale * std::pow(1.025f, ticks), camera.MaxPixelScale()));
        }
        break;
    case TouchAction::ProfileSwitch:
        SwitchProfile();
        break;
    case TouchAction::InventoryToggle:
        Press(slot.flag);
        // Only raised here, so a request that has not been answered yet survives the later frames
        // of the same hold.
        InventoryToggle |= firstFrame;
        break;
    case TouchAction::Loadout1:
    case TouchAction::Loadout2:
    case TouchAction::Loadout3:
    case TouchAction::LoadoutCycle:
        // Set without Press, so choosing a loadout does not by itself mark the controls as in use
        // or end the golf ball's tracking.
        Pressed[slot.flag] = true;
        break;
    default:
        Press(slot.flag);
        break;
    }
}

void GUIVirtualInputController::SwitchProfile() {
    Pressed[Control::ProfileSwitch] = true;
    // The flag is set before this test, so the next frame finds it in WasPressed and presses in
    // successive frames switch only once.
    if (WasPressed[Control::ProfileSwitch]) {
        return;
    }
    Gui().GUIProfileSwitch->CycleNextProfile();
    ShowOnlyNotice(TimeSinceProfileChanged);
    // The slots are other controls now.
    for (const auto& cursor : CursorManager::Instance->_cursors) {
        // Without an index these fingers hold no slot, and that includes those that UpdateTouches
        // has yet to reach in this frame. Only their data is reset; the list of cursors must stay
        // as it is, because UpdateTouches is still walking through it.
        if (cursor->InputLayer == &_inputLayer) {
            cursor->InputLayerData.reset();
        }
    }
}

void GUIVirtualInputController::PressSmartCursor(bool firstFrame) {
    Press(Control::SmartCursor);
    const bool on = Switches().SmartDigEnabled();
    // As a toggle it flips once for each touch. As a hold it acts only while the smart cursor is
    // still off, so the notice and the sound come when it turns on and not in every frame.
    if (!Main::LocalPlayer().ghost && (Main::cSmartCursorModeIsToggleAndNotHold() ? firstFrame : !on)) {
        Switches().SetSmartDigEnabled(!on);
        ShowOnlyNotice(TimeSinceToggleSmartCursor);
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

void GUIVirtualInputController::PressAutoFire(bool firstFrame) {
    Press(Control::AutoFire);
    if (firstFrame && !Main::LocalPlayer().ghost) {
        Switches().SetAimAndUseEnabled(!Switches().AimAndUseEnabled());
        ShowOnlyNotice(TimeSinceToggleAutoFire);
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

// Sets the flag and announces the press, but changes no targeting state itself, unlike the two
// toggles above.
void GUIVirtualInputController::PressTargetLockOn(bool firstFrame) {
    Press(Control::TargetLockOn);
    if (firstFrame && !Main::LocalPlayer().ghost) {
        ShowOnlyNotice(TimeSinceCombatTargeting);
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

void GUIVirtualInputController::UpdatePulses() {
    Pulse(Pressed[Control::Left], pulseLeftTime);
    Pulse(Pressed[Control::Right], pulseRightTime);
}

void GUIVirtualInputController::UpdateMovementAxis(Vector2 raw) {
    // A thumb trembles. What it presses it lets go of only at a clearly smaller tilt, or it would tap again and again.
    constexpr float kTremble = 0.1f;
    const auto presses = [this](Control control, float tilt, float least) {
        return tilt > (WasPressed[control] ? least - kTremble : least);
    };
    // With 0.4 to start and 0.3 to go on, a tilt of 0.35 keeps a walk going but does not begin
    // one. The |= leaves standing what a button has set in the same frame.
    Pressed[Control::Left] |= presses(Control::Left, -raw.X, 0.4f);
    Pressed[Control::Right] |= presses(Control::Right, raw.X, 0.4f);
    Pressed[Control::Up] |= presses(Control::Up, -raw.Y, 0.5f);
    Pressed[Control::Down] |= presses(Control::Down, raw.Y, 0.5f);
    movementAxis = raw;
    // The same tolerance for the jump: after a push, a raw Y of -0.30 is stored as -0.351, still
    // beyond kJumpTilt. The stored value is the previous one in the next frame, so the push holds
    // until raw Y comes back to -0.25.
    if (previousMovementAxis.Y < kJumpTilt && raw.Y < kJumpTilt + kTremble) {
        movementAxis.Y = Min(raw.Y, kJumpTilt - 0.001f);
    }
}

void GUIVirtualInputController::UpdateFireAxis(Vector2 raw) {
    const auto thousandths = [](float value) { return std::trunc(value * 1000 + 0.0005f) / 1000; };
    fireAxis = {thousandths(raw.X), thousandths(raw.Y)};
    // fireAxis is set even when this fails, so a small tilt is still known as a direction without
    // using the item.
    if (Switches().AimAndUseEnabled() && fireAxis.Length() >= Switches().NoFireDeadZone()) {
        anyActive = fireAxisFiring = true;
    }
}

bool GUIVirtualInputController::JumpTapPressed() const {
    return movementAxis.Y < kJumpTilt;
}

bool GUIVirtualInputController::WasJumpTapPressed() {
    // Asking has a side effect: it marks the frame. When the stick has just been pushed, the first
    // call says false, so the push looks new; a second call in that frame says true, so it is not
    // taken for new again.
    const bool firstAsking = std::exchange(previousMovementLastFrame, XNAEmberRunner::_frame) != XNAEmberRunner::_frame;
    return firstAsking ? previousMovementAxis.Y < kJumpTilt : JumpTapPressed();
}

Vector2 GUIVirtualInputController::GetPressedControlPosition(
    TouchAction action, const VirtualControlsHardwareConfigurationMapping_Layout*& slot) const {
    slot = nullptr;
    for (const auto& cursor : CursorManager::Instance->_cursors) {
        const TouchSlot held = TouchSlot::Place(cursor->InputLayer == &_inputLayer ? SlotIndexOf(*cursor) : -1);
        if (held.mapping != nullptr && held.action == action) {
            slot = held.mapping;
            return held.Centre();
        }
    }
    return Vector2::Zero;
}

// The zoom's age is left out, so a toggle does not cut that notice short.
void GUIVirtualInputController::HideNotifications() {
    TimeSinceToggleSmartCursor = TimeSinceToggleAutoFire = TimeSinceCombatTargeting = TimeSinceProfileChanged =
        kNoticeHidden;
}

void GUIVirtualInputController::ShowOnlyNotice(float& age) {
    // Hiding comes first: age is usually one of those that HideNotifications sets, and the other
    // order would hide the new notice too.
    HideNotifications();
    age = 0;
}

bool GUI::IsTouchJumpStillHeld() {
    // Gui() follows the pointer without a test, so a call made while no interface is active has to
    // end here.
    if (GUIInstance::Active == nullptr) {
        return false;
    }
    const GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    // Needs the flag in two frames running, so the answer is still false in the frame in which a
    // press begins.
    return controls.Pressed[Control::Jump] && controls.WasPressed[Control::Jump];
}

} // namespace sod
