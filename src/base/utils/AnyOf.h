// Tests of an id against a few others.
#pragma once

namespace sod {

constexpr bool IsAnyOf(int id, std::initializer_list<int> ids) {
    return std::ranges::find(ids, id) != ids.end();
}

/// Both ends are included.
constexpr bool IsBetween(int id, int first, int last) {
    return id >= first && id <= last;
}

} // namespace sod
