/*
 * Keeps the callbacks that drop the living singletons, and makes type names readable. One mutex
 * guards the list, but the callbacks run after it is released.
 */
#include "framework/services/Singleton.h"

#include "base/core/List.h"

#include <cstdlib>
#include <cxxabi.h>
#include <mutex>

namespace sod {
namespace {

std::mutex eventLock;
List<SingletonCleanup::CleanupSingletonCallback> CleanUpEvent;

} // namespace

void SingletonCleanup::Subscribe(CleanupSingletonCallback callback) {
    const std::scoped_lock lock(eventLock);
    CleanUpEvent.Add(callback);
}

void SingletonCleanup::Unsubscribe(CleanupSingletonCallback callback) {
    const std::scoped_lock lock(eventLock);
    CleanUpEvent.Remove(callback);
}

void SingletonCleanup::Cleanup() {
    std::unique_lock lock(eventLock);
    // Taking the list out first lets a callback subscribe or unsubscribe without locking the same
    // mutex twice.
    const List<CleanupSingletonCallback> subscribers = std::exchange(CleanUpEvent, {});
    lock.unlock();
    for (const CleanupSingletonCallback callback : subscribers) {
        callback();
    }
}

std::string FullTypeName(const std::type_info& type) {
    // The demangler allocates with `malloc`, hence `free`; on failure it returns null and the raw
    // name serves.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                           &std::free);
    return name ? name.get() : type.name();
}

} // namespace sod
