#pragma once

#include "base/core/Array.h"

#include <algorithm>
#include <cstdint>
#include <initializer_list>

namespace sod {

/// Builds arrays with one entry per id of a kind: a default, and other values for the ids listed. An id listed twice
/// takes the later value. An id outside the kind throws, which stops the build where the set is constexpr.
template <int Size>
class SetFactory {
    static_assert(Size > 0, "an id kind cannot be empty");

public:
    using Ids = std::initializer_list<int>;

    template <typename T>
    struct Entry {
        int id;
        T value;
    };

    template <typename T>
    struct Group {
        T value;
        Ids ids;
    };

    /// Both ends are included.
    struct Range {
        int first;
        int last;
    };

    /// True for the ids listed.
    static constexpr Array<bool, Size> CreateBoolSet(Ids types) { return CreateBoolSet(false, types); }

    /// The opposite of the default for the ids listed.
    static constexpr Array<bool, Size> CreateBoolSet(bool defaultState, Ids types) {
        return CreateGroupedSet<bool>(defaultState, {{!defaultState, types}});
    }

    /// True for the ids inside the ranges.
    static constexpr Array<bool, Size> CreateRangeSet(std::initializer_list<Range> ranges) {
        Array<bool, Size> set;
        for (const Range& range : ranges) {
            for (int id = range.first; id <= range.last; ++id) {
                set[id] = true;
            }
        }
        return set;
    }

    /// -1 for the ids not listed.
    static constexpr Array<int, Size> CreateIntSet(std::initializer_list<Entry<int>> inputs) {
        return CreateIntSet(-1, inputs);
    }

    static constexpr Array<int, Size> CreateIntSet(int defaultState, std::initializer_list<Entry<int>> inputs) {
        return CreateCustomSet<int>(defaultState, inputs);
    }

    static constexpr Array<std::uint16_t, Size> CreateUshortSet(std::uint16_t defaultState,
                                                                std::initializer_list<Entry<std::uint16_t>> inputs) {
        return CreateCustomSet<std::uint16_t>(defaultState, inputs);
    }

    static constexpr Array<float, Size> CreateFloatSet(float defaultState, std::initializer_list<Entry<float>> inputs) {
        return CreateCustomSet<float>(defaultState, inputs);
    }

    template <typename T>
    static constexpr Array<T, Size> CreateCustomSet(const T& defaultState, std::initializer_list<Entry<T>> inputs) {
        auto set = Array<T, Size>::Filled(defaultState);
        for (const Entry<T>& entry : inputs) {
            set[entry.id] = entry.value;
        }
        return set;
    }

    /// For sets in which many ids share a value: each value is followed by its ids.
    template <typename T>
    static constexpr Array<T, Size> CreateGroupedSet(const T& defaultState, std::initializer_list<Group<T>> groups) {
        auto set = Array<T, Size>::Filled(defaultState);
        for (const Group<T>& group : groups) {
            for (const int id : group.ids) {
                set[id] = group.value;
            }
        }
        return set;
    }
};

/// A plain list of ids. Unlike a braced array it is as long as what is written, so a declared length is checked.
template <std::size_t Length>
constexpr Array<int, static_cast<int>(Length)> IdList(const int (&ids)[Length]) {
    Array<int, static_cast<int>(Length)> list{};
    std::copy_n(ids, Length, list.begin());
    return list;
}

} // namespace sod
