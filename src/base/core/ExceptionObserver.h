#pragma once

#include <atomic>
#include <exception>

namespace sod {

using ExceptionObserver = void (*)(const std::exception& failure);

/// When set, sees every `Exception` as it is raised, on the raising thread, whether or not it is caught later.
inline std::atomic<ExceptionObserver> firstChanceObserver = nullptr;

} // namespace sod
