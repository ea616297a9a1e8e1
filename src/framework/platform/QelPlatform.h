#pragma once

#include <string>

#include "base/core/Guid.h"

namespace sod {

/// A platform, or a mask of several.
enum class QelPlatformType {
    None = 0,
    PC = 1,
    Google = 2,
    iOS = 4,
    Amazon = 8,
    Steam = 16,
    PS4 = 32,
    Yahoo = 64,
    XBOXONE = 128,
    Stadia = 256,
    Switch = 512,
    Android = Google | Amazon,
    Mobile = Google | iOS | Amazon,
    Console = PS4 | XBOXONE | Switch,
    All = 65535,
};

constexpr QelPlatformType operator|(QelPlatformType a, QelPlatformType b) {
    return static_cast<QelPlatformType>(static_cast<int>(a) | static_cast<int>(b));
}

/// The one place that knows which platform the game runs on.
namespace QelPlatform {

/// Fixed when the game is built: this is the phone game, whatever plays the phone.
inline constexpr QelPlatformType CurrentPlatform = QelPlatformType::Amazon;

inline std::string DeviceModel;
inline bool ConnectionDown = false;
inline Guid SessionId;

constexpr bool PlatformMatches(QelPlatformType a, QelPlatformType b) {
    return (static_cast<int>(a) & static_cast<int>(b)) != 0;
}

constexpr bool IsCurrentPlatform(QelPlatformType mask) {
    return PlatformMatches(mask, CurrentPlatform);
}

/// The first step of start-up; makes the calling thread the main one.
void Setup();
void Start();
void StartSession();
/// Once a frame: the main-thread queue, the sign-in, then answered chat requests.
void Update(float elapsedSeconds);

/// Before `Setup`, the main thread is the one that started the program.
bool IsMainThread();

void SetVSyncCount();
void SetConnectionDown(bool down);
bool IsUIHighlightEnabled();
void OpenStoreURL();
bool IsChromebook();
bool IsCachedSignIn();
bool IsSignedInToCurrentPlatform();

} // namespace QelPlatform
} // namespace sod
