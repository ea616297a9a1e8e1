/*
 * Lets a worker have a function run on the main thread. The worker queues a pointer to the snippet
 * with a promise and blocks on the future; the main thread takes requests out one by one, runs
 * them and fulfils the promise. The worker stays blocked until the main thread next serves the
 * queue, in its frame or in `WaitAMoment`.
 */
#include "framework/threading/MainThreadExecution.h"

#include <future>

#include "base/core/Clock.h"
#include "framework/platform/QelPlatform.h"
#include "framework/threading/WaitAMoment.h"
#include "game/world/hardmode/HardmodeSlices.h"

namespace sod::MainThreadExecution {
namespace {

/// The message of the snippet's failure, if it had one. The two threads share no exception object.
using Outcome = std::optional<std::string>;

struct Request {
    /// The waiting thread keeps it alive.
    const ExecutionSnippet* _snippet;
    std::promise<Outcome> _completed;
};

// Workers may still be queueing while the program ends.
[[clang::no_destroy]] std::mutex queueLock;
[[clang::no_destroy]] std::deque<Request> _pendingRequests;

// The lock covers only the taking, so other workers can queue while a snippet runs.
std::optional<Request> TakeRequest() {
    const std::lock_guard lock(queueLock);
    if (_pendingRequests.empty()) {
        return std::nullopt;
    }
    Request request = std::move(_pendingRequests.front());
    _pendingRequests.pop_front();
    return request;
}

std::future<Outcome> QueueRequest(const ExecutionSnippet& snippet) {
    const std::lock_guard lock(queueLock);
    // The future is fetched under the lock, before the main thread can move the request away.
    return _pendingRequests.emplace_back(Request{&snippet, {}})._completed.get_future();
}

void Execute(Request& request) {
    try {
        (*request._snippet)();
    } catch (const std::exception& failure) {
        // Releases the worker before the exception travels on. Requests behind this one stay
        // queued for the next call.
        request._completed.set_value(failure.what());
        throw;
    }
    request._completed.set_value(std::nullopt);
}

} // namespace

void ExecuteOnMainThread(const ExecutionSnippet& snippet) {
    if (QelPlatform::IsMainThread()) {
        snippet();
        return;
    }
    if (const ManagedThread* thread = ManagedThread::Current(); thread && thread->IsExcludedFromMainThread) {
        Log::Error("Execute main on bad thread!");
        return;
    }
    if (const Outcome failure = QueueRequest(snippet).get()) {
        throw Exception(*failure);
    }
}

void ExcludeThread(const ManagedThreadPtr& thread) {
    thread->IsExcludedFromMainThread = true;
}

void ExecuteSnippetsOnly() {
    while (std::optional<Request> request = TakeRequest()) {
        Execute(*request);
    }
}

void ExecuteSnippets() {
    ExecuteSnippetsOnly();
    WorldGen::ExecuteThreadTime();
}

void WaitAMoment() {
    // Serving the queue here lets the main thread wait for a worker that is itself blocked on a
    // snippet.
    if (QelPlatform::IsMainThread()) {
        ExecuteSnippets();
    }
    Clock::Sleep(1);
}

} // namespace sod::MainThreadExecution
