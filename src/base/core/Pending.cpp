/*
 * Keeps the distinct names of the functions that call in, in order of first call. A call picks a
 * cache slot from the address of its caller's name and returns without the lock if the slot holds
 * that address; otherwise it locks, takes over the slot and searches the list.
 */
#include "base/core/Pending.h"

#include "base/core/Array.h"

#include <atomic>
#include <cstdint>
#include <mutex>

namespace sod {
namespace {

constexpr int kCacheSize = 4093;

constinit std::mutex callersLock;
constinit List<const char*> callers;
/// Names already in `callers`, by address, so that a repeated call takes no lock.
constinit Array<std::atomic<const char*>, kCacheSize> recorded;

} // namespace

void Pending(std::source_location caller) {
    const char* name = caller.function_name();
    std::atomic<const char*>& cached = recorded[static_cast<int>(reinterpret_cast<std::uintptr_t>(name) % kCacheSize)];
    if (cached.load(std::memory_order_relaxed) == name) {
        return;
    }
    const std::scoped_lock lock(callersLock);
    cached.store(name, std::memory_order_relaxed);
    // Two names can share a slot and push each other out, so a cache miss does not prove that the
    // name is new.
    if (!callers.Contains(name)) {
        callers.Add(name);
    }
}

List<std::string> PendingCallers() {
    const std::scoped_lock lock(callersLock);
    return {callers.begin(), callers.end()};
}

void ClearPendingCallers() {
    const std::scoped_lock lock(callersLock);
    callers.Clear();
    // The slots must be emptied with the list, or a name still cached would return early and not
    // be listed again.
    for (std::atomic<const char*>& cached : recorded) {
        cached.store(nullptr, std::memory_order_relaxed);
    }
}

} // namespace sod
