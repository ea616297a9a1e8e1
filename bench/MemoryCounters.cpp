/*
 * Replaces global operator new to count calls per thread; AllocationCounter reports the growth of
 * that count over its own lifetime, and PeakBytes asks the system for peak resident memory.
 */
#include "MemoryCounters.h"

#include <cstdlib>
#include <new>
#include <sys/resource.h>

namespace {

thread_local std::int64_t allocations = 0;

} // namespace

// The sanitizers bring their own.
#if !__has_feature(address_sanitizer) && !__has_feature(thread_sanitizer)
void* operator new(std::size_t bytes) {
    ++allocations;
    void* const memory = std::malloc(bytes);
    return memory != nullptr ? memory : throw std::bad_alloc();
}

void operator delete(void* memory) noexcept {
    std::free(memory);
}

void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}
#endif

namespace sod {

AllocationCounter::AllocationCounter(benchmark::State& state) : _state(state), _before(allocations) {}

AllocationCounter::~AllocationCounter() {
    // kAvgIterations divides the difference by the iteration count, so 500 calls over 100
    // iterations show as 5.
    _state.counters["allocations"] = {static_cast<double>(allocations - _before), benchmark::Counter::kAvgIterations};
}

double PeakBytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return 1024.0 * static_cast<double>(usage.ru_maxrss);
}

} // namespace sod
