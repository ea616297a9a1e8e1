#pragma once

#include <benchmark/benchmark.h>

namespace sod {

/// Reports, as it goes out of scope, how often an iteration has called operator new on this thread.
class AllocationCounter {
public:
    explicit AllocationCounter(benchmark::State& state);
    ~AllocationCounter();

private:
    benchmark::State& _state;
    std::int64_t _before;
};

/// The most memory that the process has held so far.
double PeakBytes();

} // namespace sod
