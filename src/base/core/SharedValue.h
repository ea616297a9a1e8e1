// Plain variables that one thread shows while another still sets them.
#pragma once

#include <atomic>
#include <type_traits>

namespace sod {

template <class T>
T ReadShared(T& variable) {
    return std::atomic_ref(variable).load(std::memory_order_relaxed);
}

template <class T>
void WriteShared(T& variable, std::type_identity_t<T> value) {
    std::atomic_ref(variable).store(value, std::memory_order_relaxed);
}

} // namespace sod
