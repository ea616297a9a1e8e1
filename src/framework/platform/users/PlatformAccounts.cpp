/*
 * Answers account questions for three platforms: PS4 permissions follow the flags in the header,
 * with restrictions inverted, and the remaining answers are fixed.
 */
#include "framework/platform/users/PlatformAccounts.h"

namespace sod::QelPlatform {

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

// Makes `PermissionsFetchFailed` true until the flag is set again; the restriction flags keep
// their values.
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
