#pragma once

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"

namespace sod {

/// A value that only one file uses, and of which each of those who share the screen has their own.
template <class T>
class PerUser {
public:
    T& Of(int userIndex) { return _values[userIndex]; }
    /// The current user's.
    T& Mine() { return Of(LocalUser::Active != nullptr ? LocalUser::Active->UserIndex : 0); }
    void Reset() { _values = {}; }

private:
    Array<T, UserManagement::MaxLocalUsers> _values{};
};

} // namespace sod
