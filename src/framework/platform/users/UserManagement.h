#pragma once

#include <memory>

namespace sod {

class ControllerDevice;
class LocalUser;
class Player;

/// The users who share this device. Main thread only.
namespace UserManagement {

/// The primary user first, then the others as they joined; at most four.
inline List<std::shared_ptr<LocalUser>> LocalUsers;
/// The user of index 0; set from start-up on.
inline LocalUser* PrimaryPlayer = nullptr;
/// Two users sit side by side, not one above the other.
inline bool SplitHorizontalFirst = false;

/// Makes the platform's current user the primary one, and current.
void SetupPrimary();
/// Once a frame: hands controllers that have come to life to users.
void LookForNewUsers();
/// Any pad may drive any user.
inline bool CanControllerBeUsedForPlayer(const ControllerDevice*, const LocalUser*) {
    return true;
}

/// Shares the screen out among the users.
void UpdateViewPorts();
void HandleNetworkLost();
/// Null for a player on another machine.
LocalUser* FindLocalUserByPlayer(const Player& player);

void LocalUserQuit(LocalUser& user);

} // namespace UserManagement
} // namespace sod
