#pragma once

#include "base/core/List.h"

#include <span>

namespace sod {

/// A small set of ints, kept and saved as a plain list in insertion order.
struct IntHashSet {
    List<int> Values;

    int Count() const { return Values.Count(); }
    bool Contains(int value) const { return Values.Contains(value); }
    bool ContainsSet(std::span<const int> values) const {
        return std::ranges::all_of(values, [this](int value) { return Contains(value); });
    }

    void Add(int value) {
        if (!Contains(value)) {
            Values.Add(value);
        }
    }
};

} // namespace sod
