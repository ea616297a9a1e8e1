#pragma once

#include "base/core/DateTime.h"

#include <mutex>
#include <optional>
#include <string_view>

namespace sod {

/// Warnings of one kind, of which at most one in a few seconds is logged. What fails once may fail in every frame.
class SparseWarnings {
public:
    void Add(std::string_view text);

private:
    std::mutex _lock;
    std::optional<TimeSpan> _last;
    int _unsaid = 0;
};

} // namespace sod
