#include "engine/Memory.h"

#include <sys/mman.h>
#include <unistd.h>

namespace sod::engine::Memory {

void PreferLargePages(void* start, std::size_t bytes) {
    const auto page = static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
    if (std::align(page, page, start, bytes) != nullptr) {
        madvise(start, bytes / page * page, MADV_HUGEPAGE);
    }
}

} // namespace sod::engine::Memory
