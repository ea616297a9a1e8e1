// What each family of platforms does for itself. Only the current platform's is driven.
#pragma once

#include <string>

#include "base/core/DateTime.h"
#include "framework/platform/users/PlatformUser.h"

namespace sod {

/// The pointer of a tablet that has one. Nothing feeds it on this platform.
struct iOS_Mouse {
    void Update();

    bool wasMouseConnected = false;
    Vector3 lastEmberMousePosition;
    Vector3 MousePosition;
    bool MouseLeft = false;
    bool MouseRight = false;
    bool MouseMiddle = false;
    bool MouseLeftPrev = false;
    bool MouseRightPrev = false;
    bool MouseMiddlePrev = false;
    float MouseScroll = 0;
    bool UseSWCursor = true;
};

namespace QelPlatform {

namespace Android {
void Setup();
} // namespace Android

namespace IOS {
inline constexpr const char* AppID = "sodhaven";

void Setup();
iOS_Mouse& Mouse();
inline void UpdateMouse() {}
void OpenGameCentreSettings();
} // namespace IOS

namespace PS4 {
inline bool _setup = false;
inline bool DisablePlatformChecks = true;
inline DateTime _lastMPNofityMessage;
inline Vector3 MousePosition;

void Setup();
inline void UpdateMouse() {}
/// Acts at most once a second.
void NotfityMultiplayerRealTimeUsage();
} // namespace PS4

namespace XBO {
inline bool _setup = false;

void Setup();
/// A suspended console has lost its network.
void Suspending();
} // namespace XBO

namespace Switch {
void Setup();
bool CPUBoostMode();
/// Raised around heavy work on every platform. A worker waits until the main thread has applied a change.
void SetCPUBoostMode(bool boost);
bool Docked();
inline void ShowProfile(const PlatformUser&) {}
inline void FilterText(std::string&) {}
} // namespace Switch

} // namespace QelPlatform
} // namespace sod
