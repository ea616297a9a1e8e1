// Who is signed in, as each family of platforms tells it.
#pragma once

#include <optional>
#include <string>

#include "framework/platform/users/PlatformUser.h"

namespace sod::QelPlatform {

namespace PS4::User {
inline const std::string UserUID;
inline const std::string GamerTag;
inline bool UGCRestriction = false;
inline bool ChatRestriction = false;
inline bool PatchRequired = false;
inline bool AgeRestricted = false;
inline bool MultiplayerRestricted = false;
/// Whether the flags above have been fetched. The service that would fetch them is not part of this build.
inline bool SetupUserPermissions = false;

bool HasChatPermissions();
bool HasUserGeneratedContentPermissions();
bool IsAgeRestricted();
bool IsPatchRequired();
bool PermissionsFetchFailed();
void ResetPermissions();
bool CanViewPlayerOnline(const std::string& playerId);
inline void ShowProfile(const PlatformUser&) {}
} // namespace PS4::User

namespace XBO::User {
inline const std::string UserUID;
inline const std::optional<std::string> GamerTag;
inline constexpr int LocalUserId = -1;
inline constexpr bool XBOGoldAccount = true;
inline constexpr bool HasChatPermissions = true;
inline constexpr bool HasMultiplayerPermissions = true;
inline constexpr bool HasUserGeneratedContentPermissions = true;

inline void ShowGamerCard(const PlatformUser&) {}
} // namespace XBO::User

namespace Stadia::User {
inline const std::string UserUID;
inline constexpr bool HasMultiplayerPermissions = true;
inline constexpr bool HasChatPermissions = true;

void ShowMultiplayerRestrictionOverlay();
} // namespace Stadia::User

namespace Steam::User {
inline const std::string UserUID;
inline const std::string GamerTag;

std::string GetAuthSessionTicket();
} // namespace Steam::User

} // namespace sod::QelPlatform
