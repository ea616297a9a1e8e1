/*
 * Sets up the primary local user; the other methods call Pending(), and a search by player finds
 * nobody.
 */
#include "framework/platform/users/UserManagement.h"

#include "framework/platform/users/LocalUser.h"

namespace sod {

void UserManagement::LookForNewUsers() {
    Pending();
}

void UserManagement::HandleNetworkLost() {
    Pending();
}

void UserManagement::SetupPrimary() {
    Pending();
    LocalUsers = {std::make_shared<LocalUser>(0, PlatformUser::CurrentUser())};
    // LocalUsers keeps ownership and PrimaryPlayer only borrows, so replacing the list leaves this
    // pointer dangling unless it is set again.
    PrimaryPlayer = LocalUsers[0].get();
    PrimaryPlayer->LoadState();
}

void UserManagement::LocalUserQuit(LocalUser&) {
    Pending();
}

LocalUser* UserManagement::FindLocalUserByPlayer(const Player&) {
    Pending();
    return nullptr;
}

} // namespace sod
