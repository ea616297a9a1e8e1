#include "engine/Parts.h"

#include <future>
#include <vector>

namespace sod::engine {

void OnSeveralCores(std::size_t parts, const std::function<void(std::size_t part)>& action) {
    std::vector<std::future<void>> others;
    for (std::size_t part = 1; part < parts; part++) {
        // Should no thread be left for it, the part runs below, in get().
        others.push_back(std::async(std::launch::async | std::launch::deferred, std::cref(action), part));
    }
    action(0);
    for (std::future<void>& other : others) {
        other.get();
    }
}

} // namespace sod::engine
