#pragma once

#include <unistd.h>

namespace sod {

/// Where a test's server begins to look for a free port. Tests run beside each other with neighbouring process ids, so
/// these lie apart, and below the ports that the system gives to clients.
inline int FirstTestPort() {
    constexpr int kFirst = 20000;
    constexpr int kCount = 12000;
    constexpr int kApart = 97;
    return kFirst + getpid() * kApart % kCount;
}

} // namespace sod
