#include "framework/platform/users/PlatformAccounts.h"

#include "framework/platform/users/SignInManagers.h"

namespace sod::QelPlatform {

std::string Android::User::UserUID() {
    return AndroidSignIn::UserUID;
}

std::string Android::User::GamerTag() {
    return AndroidSignIn::GamerTag;
}

std::string Android::User::AccountProfileURL() {
    return AndroidSignIn::AccountProfileURL;
}

Android::User::LoginState Android::User::CurrentLoginState() {
    return AndroidSignIn::State;
}

bool Android::User::SigningIn() {
    return AndroidSignIn::AttemptingSignIn;
}

void Android::User::RequestLogin() {
    AndroidSignIn::RequestLogin();
}

void Android::User::Logout() {
    AndroidSignIn::Logout();
}

std::string IOS::User::UserUID() {
    return IOSSignIn::UserUID;
}

std::string IOS::User::GamerTag() {
    return IOSSignIn::Alias;
}

IOS::User::UserState IOS::User::LoginState() {
    return IOSSignIn::State;
}

void IOS::User::RequestSignIn() {
    IOSSignIn::RequestSignIn();
}

bool PS4::User::HasChatPermissions() {
    return !ChatRestriction;
}

bool PS4::User::HasUserGeneratedContentPermissions() {
    return !UGCRestriction;
}

bool PS4::User::IsAgeRestricted() {
    return AgeRestricted;
}

bool PS4::User::IsPatchRequired() {
    return PatchRequired;
}

bool PS4::User::PermissionsFetchFailed() {
    return !SetupUserPermissions;
}

void PS4::User::ResetPermissions() {
    SetupUserPermissions = false;
}

bool PS4::User::CanViewPlayerOnline(const std::string&) {
    return true;
}

void Stadia::User::ShowMultiplayerRestrictionOverlay() {
    Log::Message("Show multiplayer restriction overlay");
}

std::string Steam::User::GetAuthSessionTicket() {
    return "";
}

} // namespace sod::QelPlatform
