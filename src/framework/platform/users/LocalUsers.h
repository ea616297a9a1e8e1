#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"

namespace sod::Main {

/// Runs `action` with a local user's state swapped in, and then makes the primary user current again.
template <class Action>
void RunAs(LocalUser& user, Action action) {
    const ScopeGuard restore(LocalUser::UnloadState);
    user.LoadState();
    action();
}

/// The same for each local user in turn. Users may come and go meanwhile.
template <class Action>
void ForEachLocalUser(Action action) {
    const auto& users = UserManagement::LocalUsers;
    if (users.empty()) {
        return;
    }
    const ScopeGuard restore(LocalUser::UnloadState);
    for (int position = 0; position < users.Count(); position++) {
        const std::shared_ptr<LocalUser> user = users[position];
        user->LoadState();
        if constexpr (std::invocable<Action, int>) {
            action(position);
        } else {
            action();
        }
    }
}

inline bool IsPrimaryUser() {
    return !LocalUser::Active || LocalUser::Active->UserIndex == 0;
}

} // namespace sod::Main
