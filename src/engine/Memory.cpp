#include "engine/Memory.h"

#include "engine/Parts.h"

#include <algorithm>
#include <cstdint>
#include <sys/mman.h>
#include <unistd.h>

namespace sod::engine {
namespace {

constexpr std::size_t kBytesPerThread = std::size_t{4} << 20;
constexpr std::size_t kMostThreads = 8;

void ProvidePart(std::uintptr_t first, std::uintptr_t end, std::size_t pageSize) {
#ifdef MADV_POPULATE_WRITE
    // Only a hint: an older kernel refuses it, and the writes below then do the whole work.
    madvise(reinterpret_cast<void*>(first), end - first, MADV_POPULATE_WRITE);
#endif
    for (std::uintptr_t page = first; page < end; page += pageSize) {
        auto* const byte = reinterpret_cast<volatile std::uint8_t*>(page);
        *byte = *byte;
    }
}

} // namespace

void ProvidePages(void* start, std::size_t bytes) {
    const auto pageSize = static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
    // The pages at the edges may be shared with other blocks.
    const std::uintptr_t first = (reinterpret_cast<std::uintptr_t>(start) + pageSize - 1) / pageSize;
    const std::uintptr_t end = (reinterpret_cast<std::uintptr_t>(start) + bytes) / pageSize;
    if (end <= first) {
        return;
    }
    const std::size_t parts = std::clamp<std::size_t>(bytes / kBytesPerThread, 1, kMostThreads);
    OnSeveralCores(parts, [=](std::size_t part) {
        ProvidePart((first + (end - first) * part / parts) * pageSize,
                    (first + (end - first) * (part + 1) / parts) * pageSize, pageSize);
    });
}

} // namespace sod::engine
