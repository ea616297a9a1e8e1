#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/PlayerPool.h"

namespace sod {

/// For what each machine does to its own players: the one who plays here, or all who share the screen, each with their
/// own user's state.
template <class Action>
void ForEachOwnPlayer(Action action) {
    if (UserManagement::LocalUsers.Count() <= 1) {
        return action(Main::LocalPlayer());
    }
    const ScopeGuard restore([current = LocalUser::Active] { Deref(current).LoadState(); });
    for (const auto& user : UserManagement::LocalUsers) {
        user->LoadState();
        action(Main::LocalPlayer());
    }
}

/// Whether it is so for one of them, with their own user's state.
template <class Predicate>
bool AnyOwnPlayer(Predicate predicate) {
    bool any = false;
    ForEachOwnPlayer([&](const Player& player) { any = any || predicate(player); });
    return any;
}

} // namespace sod
