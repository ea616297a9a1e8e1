/*
 * Hooks into the observer of raised exceptions, counts every call and prints the first from each
 * place with its stack. The constructor puts `Note` in and the destructor restores the previous
 * observer. The mutex guards the count and the known places, as several threads may raise at once.
 */
#include "playtest/RaisedFailures.h"

#include <execinfo.h>
#include <mutex>
#include <set>
#include <unistd.h>

#include "base/core/ExceptionObserver.h"
#include "framework/runner/XNAEmberRunner.h"

namespace sod::playtest {
namespace {

constexpr int kDeepestStack = 14;
/// Enough frames to reach past the exception's constructors and the helper that throws it.
constexpr int kFramesOfAPlace = 7;

std::mutex mutex;
std::set<std::vector<void*>> places;
int raised = 0;
ExceptionObserver previousObserver = nullptr;

void Note(const std::exception& failure) {
    void* stack[kDeepestStack];
    const int depth = backtrace(stack, kDeepestStack);

    const std::scoped_lock lock(mutex);
    raised++;
    // Stacks that agree in their innermost seven addresses count as one place, even if the callers
    // further out differ.
    if (places.emplace(stack, stack + Min(depth, kFramesOfAPlace)).second) {
        fmt::print("raised in frame {}: {}\n", XNAEmberRunner::_frame, failure.what());
        backtrace_symbols_fd(stack, depth, STDOUT_FILENO);
    }
}

} // namespace

RaisedFailures::RaisedFailures() {
    raised = 0;
    previousObserver = firstChanceObserver.exchange(Note);
}

RaisedFailures::~RaisedFailures() {
    firstChanceObserver = previousObserver;
}

int RaisedFailures::Count() const {
    const std::scoped_lock lock(mutex);
    return raised;
}

} // namespace sod::playtest
