// Where the runner's mouse comes from, and how the game's mouse fields follow what is being drawn.
#include "engine/input/Input.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUserXNAState.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/input/cursors/CursorManager.h"

namespace sod {
namespace {

constexpr bool kOnIOS = QelPlatform::IsCurrentPlatform(QelPlatformType::iOS);

/// The cursor manager while a finger is standing in for the mouse, otherwise null.
const CursorManager* EmulatedMouse() {
    const CursorManager* cursors = CursorManager::Instance;
    // A missing manager is taken as no emulation, so the mouse can be asked before there are
    // cursors.
    return cursors != nullptr && cursors->EmuMouseModeActive() ? cursors : nullptr;
}

// Two samples are enough to tell the edges: down now but not before is a press, the reverse is a
// release.
struct ButtonSamples {
    bool now = false;
    bool before = false;
};

ButtonSamples IOSButton(int button) {
    const iOS_Mouse& mouse = QelPlatform::IOS::Mouse();
    const Array<ButtonSamples, 3> buttons = {ButtonSamples{mouse.MouseLeft, mouse.MouseLeftPrev},
                                             ButtonSamples{mouse.MouseRight, mouse.MouseRightPrev},
                                             ButtonSamples{mouse.MouseMiddle, mouse.MouseMiddlePrev}};
    // A button outside 0 to 2 reads as up in both samples, so it yields neither a press nor a
    // release.
    return button >= 0 && button < 3 ? buttons[button] : ButtonSamples();
}

bool IsGameActive() {
    return XNAEmberRunner::_instance->_game->IsActive;
}

// The world's and the interface's mouse take turns in the same fields of Main. Each switch saves
// the values of the side being left and then restores those of the other.
void EnterInterfaceMode(LocalUserXNAState& state) {
    state._worldMouseState.Capture();
    // The interface's mouse is sampled only at the first switch of a frame. A second sample in the
    // same frame would find the button already down and lose the click.
    if (std::exchange(state._lastUIFrame, XNAEmberRunner::_frame) != XNAEmberRunner::_frame) {
        // The world's buttons still hold the previous frame's values here. They are renewed a few
        // lines below, so the release flags have to be worked out first.
        Main::worldMouseLeftRelease() = !Main::worldMouseLeft();
        Main::worldMouseRightRelease() = !Main::worldMouseRight();
        state._uiMouseState.UpdateState();
    }
    const XNAUICameraSettings& camera = *XNAEmberRunner::_instance->UICameraSettings;
    // Has to be read before the interface's state is restored, which overwrites the world mouse
    // with stored values. The same goes for the two buttons that follow.
    const Vector2 worldMouse = XNAEmberRunner::ScaleWorldDirectionForScreen({Main::worldMouseX(), Main::worldMouseY()});
    Main::worldMouseRight() = Main::mouseRight();
    Main::worldMouseLeft() = Main::mouseLeft();

    state._uiMouseState.Restore();
    Deref(GUIInputRegionManager::Instance).SetMousePosition(Main::mouseX(), Main::mouseY(), true);
    Main::screenWidth() = camera._cameraWidth;
    Main::screenHeight() = camera._cameraHeight;
    state._overloadScreenWidth = camera.realVirtualScreenWidth;
    state._overloadScreenHeight = camera.realVirtualScreenHeight;
    state._overloadScreenOffsetX = camera.realVirtualScreenOffsetX;
    state._overloadScreenOffsetY = camera.realVirtualScreenOffsetY;
    // Moves the scaled position into the virtual screen: an offset of 100 and a scaled 250 give
    // 350.
    Main::worldMouseX() = camera.realVirtualScreenOffsetX + ToInt(worldMouse.X);
    Main::worldMouseY() = camera.realVirtualScreenOffsetY + ToInt(worldMouse.Y);
}

void EnterWorldMode(LocalUserXNAState& state) {
    // Saving comes first, because restoring the world's state overwrites the same fields.
    state._uiMouseState.Capture();
    state._worldMouseState.Restore();
    // Even, so that the middle of the view is a whole pixel.
    const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    // Clearing the lowest bit rounds an odd size down, as from 1921 to 1920.
    Main::screenWidth() = camera._cameraWidth & ~1;
    Main::screenHeight() = camera._cameraHeight & ~1;
    state._overloadScreenOffsetX = 0;
    state._overloadScreenOffsetY = 0;
    state._overloadScreenWidth = -1;
    state._overloadScreenHeight = -1;
}

} // namespace

Vector3 XNAEmberRunner::MousePosition() {
    // A finger in the mouse's place goes before the mouse of the platform here, and the button
    // methods ask in the same order, so position and buttons come from one source.
    if (const CursorManager* emulated = EmulatedMouse()) {
        return {emulated->EmuMousePosition, 0};
    }
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::PS4)) {
        return QelPlatform::PS4::MousePosition;
    }
    return kOnIOS ? QelPlatform::IOS::Mouse().MousePosition : Vector3(engine::Input::MousePosition(), 0);
}

float XNAEmberRunner::GetMouseScrollDelta() {
    // A finger standing in for the mouse has no wheel, so the real wheel is ignored as well.
    if (EmulatedMouse() != nullptr) {
        return 0;
    }
    const float notches = kOnIOS ? QelPlatform::IOS::Mouse().MouseScroll : engine::Input::MouseScrollDelta().Y;
    return notches * Main::ScrollSensitivity();
}

bool XNAEmberRunner::GetMouseButton(int button) {
    if (const CursorManager* emulated = EmulatedMouse()) {
        return emulated->GetEMUMouseButton(button);
    }
    return kOnIOS ? IOSButton(button).now : engine::Input::GetMouseButton(button);
}

bool XNAEmberRunner::GetMouseButtonDown(int button) {
    if (const CursorManager* emulated = EmulatedMouse()) {
        return emulated->GetEMUMouseButtonDown(button);
    }
    // The iOS mouse supplies only its current and previous state, so the press is worked out from
    // the two.
    return kOnIOS ? IOSButton(button).now && !IOSButton(button).before : engine::Input::GetMouseButtonDown(button);
}

bool XNAEmberRunner::GetMouseButtonUp(int button) {
    if (const CursorManager* emulated = EmulatedMouse()) {
        return emulated->GetEMUMouseButtonUp(button);
    }
    return kOnIOS ? !IOSButton(button).now && IOSButton(button).before : engine::Input::GetMouseButtonUp(button);
}

void XNAEmberRunner::SetupRenderingUI(bool renderingUI) {
    // More than a shortcut: entering the same side twice would save its values over the backup of
    // the other side.
    if (renderingUI == _renderingUI) {
        return;
    }
    // What has been batched so far belongs to the side being left, so it has to be drawn before
    // the layer and the screen size change.
    Main::FlushBatches();
    _renderingUI = renderingUI;
    GeometryBuffer::RenderLayer = renderingUI ? EngineLayer::Interface : EngineLayer::World;
    if (renderingUI) {
        EnterInterfaceMode(*LocalUserXNAState::Instance);
    } else {
        EnterWorldMode(*LocalUserXNAState::Instance);
    }
}

void MouseStateBackup::Capture() {
    *this = {
        ._mouseX = Main::mouseX(),
        ._mouseY = Main::mouseY(),
        ._lastMouseX = Main::lastMouseX(),
        ._lastMouseY = Main::lastMouseY(),
        ._worldMouseX = Main::worldMouseX(),
        ._worldMouseY = Main::worldMouseY(),
        ._mouseLeft = Main::mouseLeft(),
        ._mouseRight = Main::mouseRight(),
        ._mouseLeftRelease = Main::mouseLeftRelease(),
        ._mouseRightRelease = Main::mouseRightRelease(),
    };
}

void MouseStateBackup::Restore() const {
    Main::mouseX() = _mouseX;
    Main::mouseY() = _mouseY;
    Main::lastMouseX() = _lastMouseX;
    Main::lastMouseY() = _lastMouseY;
    Main::worldMouseX() = _worldMouseX;
    Main::worldMouseY() = _worldMouseY;
    // The left button reads as up and released while the game has no focus, even if it was down
    // when the state was saved.
    Main::mouseLeft() = _mouseLeft && IsGameActive();
    Main::mouseRight() = _mouseRight;
    Main::mouseLeftRelease() = _mouseLeftRelease || !IsGameActive();
    Main::mouseRightRelease() = _mouseRightRelease;
}

// Renews only the screen position and the buttons; the world mouse fields of the backup stay as
// they were captured.
void MouseStateBackup::UpdateState() {
    const MouseState sample = Mouse::GetState();
    _lastMouseX = std::exchange(_mouseX, sample.X);
    _lastMouseY = std::exchange(_mouseY, sample.Y);
    // Works from the previous sample, so it must come before the button is renewed. A press gives
    // released and down in its first sample, then down alone for as long as it is held.
    _mouseLeftRelease = !_mouseLeft || !IsGameActive();
    _mouseLeft = sample.LeftButton == ButtonState::Pressed && IsGameActive();
    _mouseRightRelease = !_mouseRight;
    _mouseRight = sample.RightButton == ButtonState::Pressed;
}

} // namespace sod
