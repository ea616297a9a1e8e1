#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"

namespace sod::Main {

/// Runs `action` with each local user's state swapped in, and then makes the primary user current again.
template <class Action>
void ForEachLocalUser(Action action) {
    if (UserManagement::LocalUsers.empty()) {
        return;
    }
    const ScopeGuard restore(LocalUser::UnloadState);
    for (int index = 0; index < UserManagement::LocalUsers.Count(); index++) {
        UserManagement::LocalUsers[index]->LoadState();
        action();
    }
}

inline bool IsPrimaryUser() {
    return !LocalUser::Active || LocalUser::Active->UserIndex == 0;
}

} // namespace sod::Main
