#include "engine/Memory.h"

#include <cstdint>
#include <sys/mman.h>
#include <unistd.h>

namespace sod::engine {

void ProvidePages(void* start, std::size_t bytes) {
#ifdef MADV_POPULATE_WRITE
    const auto page = static_cast<std::uintptr_t>(sysconf(_SC_PAGESIZE));
    const auto first = reinterpret_cast<std::uintptr_t>(start) / page * page;
    const auto end = reinterpret_cast<std::uintptr_t>(start) + bytes;
    // Only a hint: an older kernel refuses it, and the first writes then do the work.
    madvise(reinterpret_cast<void*>(first), end - first, MADV_POPULATE_WRITE);
#endif
}

} // namespace sod::engine
