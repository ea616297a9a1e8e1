/*
 * Evaluates a curve by a binary search among its points and a linear blend of the two neighbours.
 */
#include "engine/Curve.h"

#include <algorithm>

namespace sod::engine {

float Curve::Evaluate(float time) const {
    if (keys.empty()) {
        return 0;
    }
    // Finds the first point strictly later than `time`, so the two times in the division below
    // always differ, even with duplicate points.
    const auto after = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (after == keys.begin()) {
        return keys.front().value;
    }
    const Key& before = *(after - 1);
    if (after == keys.end()) {
        return before.value;
    }
    return before.value + (after->value - before.value) * (time - before.time) / (after->time - before.time);
}

} // namespace sod::engine
