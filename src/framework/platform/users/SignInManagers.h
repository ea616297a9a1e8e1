#pragma once

#include <string>

#include "framework/platform/users/PlatformAccounts.h"

namespace sod {

/// Signs the player in to an Android phone's game service.
namespace AndroidSignIn {
inline std::string UserUID;
inline std::string GamerTag;
inline std::string AccountProfileURL;
inline QelPlatform::Android::User::LoginState State = QelPlatform::Android::User::LoginState::Waiting;
inline bool AttemptingSignIn = false;

/// Once a frame.
void Update();
void RequestLogin();
void Logout();
} // namespace AndroidSignIn

/// Signs the player in to an iOS device's game service.
namespace IOSSignIn {
inline std::string UserUID;
inline std::string Alias;
inline QelPlatform::IOS::User::UserState State = QelPlatform::IOS::User::UserState::LoadedFromCache;

void Setup();
void Update();
void RequestSignIn();
} // namespace IOSSignIn

} // namespace sod
