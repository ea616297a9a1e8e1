#pragma once

#include "base/core/List.h"
#include "base/core/Numbers.h"

#include <span>

namespace sod::Utils {

/// Null stands for an absent list, which equals only another absent one.
inline bool deepCompare(const List<int>* first, const List<int>* second) {
    return first == nullptr || second == nullptr ? first == second : *first == *second;
}

/// The indices that hold true, set after set, each listed once.
template <class... Sets>
List<int> GetTrueIndexes(const Sets&... sets) {
    List<int> indexes;
    const auto collect = [&indexes](const auto& set) {
        for (int i = 0; i < ToInt(std::size(set)); i++) {
            if (set[i] && (sizeof...(Sets) == 1 || !indexes.Contains(i))) {
                indexes.Add(i);
            }
        }
    };
    (collect(sets), ...);
    return indexes;
}

template <class Range, class T>
int Count(const Range& range, const T& value) {
    return ToInt(std::count(std::begin(range), std::end(range), value));
}

template <class Range, class Mapper>
auto MapArray(const Range& range, Mapper mapper) {
    List<std::decay_t<decltype(mapper(*std::begin(range)))>> results;
    for (const auto& element : range) {
        results.Add(mapper(element));
    }
    return results;
}

template <class Range>
constexpr bool IndexInRange(const Range& range, int index) {
    return index >= 0 && index < ToInt(std::size(range));
}

} // namespace sod::Utils
