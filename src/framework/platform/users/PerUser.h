#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/threading/ThreadManager.h"

namespace sod {

/// A value that only one file uses, and of which each of those who share the screen has their own.
template <class T>
class PerUser {
public:
    T& Of(int userIndex) { return _values[userIndex]; }
    /// The current user's; on a worker, that of whom it works for, since the main thread goes on to the next user.
    T& Mine() {
        const ManagedThread* worker = ManagedThread::Current();
        const LocalUser* user = worker != nullptr ? worker->User : LocalUser::Active;
        return Of(user != nullptr ? user->UserIndex : 0);
    }
    void Reset() { _values = {}; }

private:
    Array<T, UserManagement::MaxLocalUsers> _values{};
};

} // namespace sod
