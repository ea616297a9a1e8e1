/*
 * Records the main thread and the device at start-up, then drives the queued main-thread work and
 * the chat requests each frame. `Setup` has to run on the thread that will later call `Update`,
 * since `IsMainThread` compares against the id stored there. The remaining functions answer
 * questions about the platform or hand over to the engine.
 */
#include "framework/platform/QelPlatform.h"

#include <thread>

#include "engine/Application.h"
#include "engine/input/Input.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/users/Permissions.h"
#include "framework/platform/users/PlatformAccounts.h"
#include "framework/threading/MainThreadExecution.h"

namespace sod::QelPlatform {
namespace {

constexpr const char* kStorePageScheme = "appstream://";

// Atomic because any thread may ask whether it is the main one.
std::atomic<std::thread::id> MainThread = std::this_thread::get_id();

} // namespace

void Setup() {
    MainThread = std::this_thread::get_id();
    DeviceModel = engine::Application::DeviceModel();
    engine::Input::simulateMouseWithTouches = false;
}

void Start() {
    DeviceModel = engine::Application::DeviceModel();
}

void StartSession() {
    SessionId = Guid::NewGuid();
}

void Update(float) {
    MainThreadExecution::ExecuteSnippets();
    User::UpdateChatRequests();
}

bool IsMainThread() {
    return std::this_thread::get_id() == MainThread;
}

void SetVSyncCount() {
    // A phone always waits for its display.
}

void SetConnectionDown(bool down) {
    ConnectionDown = down;
}

bool IsUIHighlightEnabled() {
    // The current platform is Amazon, 8, and the mobile mask is 2 | 4 | 8 = 14; they share a bit,
    // so outside the editor this is false.
    return engine::Application::isEditor || !IsCurrentPlatform(QelPlatformType::Mobile);
}

void OpenStoreURL() {
    engine::Application::OpenUrl(kStorePageScheme + engine::Application::Identifier());
}

bool IsChromebook() {
    // The system is asked once, on the first call, and the answer is kept for the run.
    static const bool isChromebook = engine::Application::HasSystemFeature("org.chromium.arc.device_management");
    return isChromebook;
}

bool IsCachedSignIn() {
    return false;
}

bool IsSignedInToCurrentPlatform() {
    return !PlatformUser::CurrentUser().PlayerId.empty();
}

} // namespace sod::QelPlatform
