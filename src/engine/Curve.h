#pragma once

#include <vector>

namespace sod::engine {

/// A function given by points in rising order of `time`: straight between them, flat beyond them, zero without any.
struct Curve {
    struct Key {
        float time = 0;
        float value = 0;
    };

    float Evaluate(float time) const;

    std::vector<Key> keys;
};

} // namespace sod::engine
