/*
 * Holds the per-platform steps declared in the header, many of which only set a flag or pass the
 * call on. The tablet pointer copies its buttons to the previous ones before it reads new ones.
 * The boost switch is the one piece of state here meant for several threads, and it logs only real
 * changes.
 */
#include "framework/platform/PlatformFamilies.h"

#include "engine/Application.h"
#include "engine/Screen.h"
#include "engine/input/Input.h"
#include "framework/platform/QelPlatformEditorData.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/threading/MainThreadExecution.h"

namespace sod {
namespace {

std::atomic<bool> cpuBoost = false;

} // namespace

void iOS_Mouse::Update() {
    // This must come before the buttons are read, or a press could no longer be told from a button
    // that is still held.
    MouseLeftPrev = MouseLeft;
    MouseRightPrev = MouseRight;
    MouseMiddlePrev = MouseMiddle;
    const Vector2 pointer = engine::Input::MousePosition();
    if (!wasMouseConnected) {
        lastEmberMousePosition = {pointer.X, pointer.Y, 0};
        // The first update puts the pointer in the middle of the screen; in the editor the real
        // position replaces it in the same call.
        MousePosition = {ToFloat(engine::Screen::width / 2), ToFloat(engine::Screen::height / 2), 0};
        wasMouseConnected = true;
    }
    if (engine::Application::isEditor) {
        MousePosition = {pointer.X, pointer.Y, 0};
        MouseLeft = engine::Input::GetMouseButton(0);
        MouseRight = engine::Input::GetMouseButton(1);
        MouseMiddle = engine::Input::GetMouseButton(2);
        MouseScroll = engine::Input::MouseScrollDelta().Y;
        UseSWCursor = true;
    }
}

namespace QelPlatform {

void Android::Setup() {
    engine::Input::simulateMouseWithTouches = false;
}

void IOS::Setup() {
    engine::Input::simulateMouseWithTouches = false;
}

iOS_Mouse& IOS::Mouse() {
    // Built on the first call, after which every caller shares the same object and its button
    // history.
    static iOS_Mouse _mouse;
    return _mouse;
}

void IOS::OpenGameCentreSettings() {
    engine::Application::OpenUrl("settings://games");
}

void PS4::Setup() {
    _setup = true;
}

void PS4::NotfityMultiplayerRealTimeUsage() {
    // Refused calls leave the time alone. With one accepted at 0 s, those at 0.4 s and 0.8 s are
    // ignored and one at 1.2 s is accepted.
    if (const DateTime now = DateTime::UtcNow(); (now - _lastMPNofityMessage).TotalSeconds() > 1) {
        _lastMPNofityMessage = now;
    }
}

void XBO::Setup() {
    _setup = true;
}

void XBO::Suspending() {
    UserManagement::HandleNetworkLost();
}

void Switch::Setup() {
    // Cleared first so that the next line counts as a change.
    cpuBoost = false;
    SetCPUBoostMode(true);
}

bool Switch::CPUBoostMode() {
    return cpuBoost;
}

void Switch::SetCPUBoostMode(bool boost) {
    // Exchanging and comparing in one atomic step means that of two threads asking for the same
    // new value, only one queues the message.
    if (cpuBoost.exchange(boost) != boost) {
        MainThreadExecution::ExecuteOnMainThread([boost] { Log::Message("Boost:{0}", boost ? "True" : "False"); });
    }
}

bool Switch::Docked() {
    const QelPlatformEditorData* editor = QelPlatformEditorData::Instance;
    return editor != nullptr && editor->EditorSwitchedDocked;
}

} // namespace QelPlatform
} // namespace sod
