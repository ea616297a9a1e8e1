#pragma once

#include <cstddef>
#include <functional>

namespace sod::engine {

/// Runs the action for each part, counted from 0, on as many cores, and returns when all are done. What one of them
/// throws is thrown again.
void OnSeveralCores(std::size_t parts, const std::function<void(std::size_t part)>& action);

} // namespace sod::engine
