#pragma once

#include <memory>

namespace sod {

class ControllerDevice;
class LocalUser;
class Player;
struct PlatformUser;

/// The users who share this device. Main thread only.
namespace UserManagement {

inline constexpr int MaxLocalUsers = 4;

/// The primary user first, then the others as they joined.
inline List<std::shared_ptr<LocalUser>> LocalUsers;
/// The user of index 0; set from start-up on.
inline LocalUser* PrimaryPlayer = nullptr;
/// Two users sit side by side, not one above the other.
inline bool SplitHorizontalFirst = false;

/// Makes the platform's current user the primary one, and current.
void SetupPrimary();
/// Forgets everybody, as the program ends.
void Clear();

/// Somebody signs in on a controller. Does nothing for one that is here already, or on somebody's controller.
void UserSignIn(const std::shared_ptr<ControllerDevice>& controller, const PlatformUser& user);
/// A further user leaves. Their character must have been saved.
void LocalUserQuit(LocalUser& user);

/// Once a frame: hands controllers that have come to life to users, and signs in whoever presses Start on a free one.
void LookForNewUsers();
/// Not if somebody else holds it.
bool CanControllerBeUsedForPlayer(const ControllerDevice& controller, const LocalUser& user);

/// Shares the screen out among the users.
void UpdateViewPorts();
/// Leaves a network game whose connection the system has cut.
void HandleNetworkLost();

// Null for somebody who is not here.
LocalUser* FindLocalUserByUser(const PlatformUser& user);
LocalUser* FindLocalUserByPlayer(const Player& player);
LocalUser* FindLocalUserByController(const ControllerDevice& controller);

} // namespace UserManagement
} // namespace sod
