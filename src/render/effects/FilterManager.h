#pragma once

namespace sod {

class Filter;

/// One local user's screen filters.
class FilterManager {
public:
    /// Null if there is none of that name.
    Filter* Find(const std::string& name);
};

namespace Filters {
inline FilterManager* Scene = nullptr;
}

} // namespace sod
