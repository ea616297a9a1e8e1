#pragma once

#include <cstddef>

namespace sod::engine {

/// Has the system provide the pages of a large new block of memory now, on several cores. Left alone it does so one by
/// one, as each is first written, and in a virtual machine that takes the better part of a second for a large world.
/// Nobody else may be using the block yet.
void ProvidePages(void* start, std::size_t bytes);

} // namespace sod::engine
