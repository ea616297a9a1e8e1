#pragma once

#include <cstddef>

namespace sod::engine {

/// Has the system provide the pages of a large new block of memory now, in one go. Left alone it does so one by one,
/// as each is first written, which can take thirty times as long in a virtual machine.
void ProvidePages(void* start, std::size_t bytes);

} // namespace sod::engine
