#include "base/core/OnDemand.h"

namespace sod {

void* OnDemandSlot::Make(Factory make) {
    // Recursive, because one object's constructor may be the first to use another.
    static std::recursive_mutex making;
    const std::lock_guard lock(making);
    if (!_owner) {
        _owner = make();
        _object.store(_owner.get(), std::memory_order_release);
    }
    return _owner.get();
}

} // namespace sod
