/*
 * Both user hooks come down to a single Pending() call.
 */
#include "platform/users/UserManagement.h"

namespace sod {

void UserManagement::LookForNewUsers() {
    Pending();
}

void UserManagement::HandleNetworkLost() {
    Pending();
}

} // namespace sod
