#pragma once

#include <cstddef>
#include <memory>

namespace sod::engine::Memory {

/// Asks for memory that has not been written yet to be backed by large pages. Only a hint.
void PreferLargePages(void* start, std::size_t bytes);

/// An array of many megabytes, not initialised. On large pages it is quicker to fill, and much quicker to walk in long
/// strides, as going down a column of the world does.
template <typename T>
std::unique_ptr<T[]> LargeArray(std::size_t count) {
    auto array = std::make_unique_for_overwrite<T[]>(count);
    PreferLargePages(array.get(), count * sizeof(T));
    return array;
}

} // namespace sod::engine::Memory
