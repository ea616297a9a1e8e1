#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/threading/ThreadManager.h"

namespace sod {

/// Others may be made current while this lives. Then it is whoever was before, or the primary user if they have left.
class [[nodiscard]] CurrentUserScope {
public:
    CurrentUserScope() = default;
    ~CurrentUserScope() {
        const auto& users = UserManagement::LocalUsers;
        const auto previous = std::ranges::find(users, _previous, &std::shared_ptr<LocalUser>::get);
        previous != users.end() ? (*previous)->LoadState() : LocalUser::UnloadState();
    }
    CurrentUserScope(const CurrentUserScope&) = delete;
    CurrentUserScope& operator=(const CurrentUserScope&) = delete;

private:
    LocalUser* const _previous = LocalUser::Active;
};

namespace Main {

/// Runs `action` with a local user's state swapped in.
template <class Action>
void RunAs(LocalUser& user, Action action) {
    const CurrentUserScope restore;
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
    const CurrentUserScope restore;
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

/// On a worker it is about whom it works for, since the main thread goes on to the next user.
inline bool IsPrimaryUser() {
    const ManagedThread* worker = ManagedThread::Current();
    const LocalUser* user = worker != nullptr && worker->User != nullptr ? worker->User : LocalUser::Active;
    return user == nullptr || user->UserIndex == 0;
}

} // namespace Main
} // namespace sod
