#include "framework/threading/MainThreadExecution.h"

#include <future>

#include "platform/QelPlatform.h"
#include "world/growth/HardmodeSlices.h"

namespace sod::MainThreadExecution {
namespace {

struct Request {
    /// The waiting thread keeps it alive.
    const ExecutionSnippet* _snippet;
    std::promise<void> _completed;
};

// Workers may still be queueing while the program ends.
[[clang::no_destroy]] std::mutex queueLock;
[[clang::no_destroy]] std::deque<Request> _pendingRequests;

std::optional<Request> TakeRequest() {
    const std::lock_guard lock(queueLock);
    if (_pendingRequests.empty()) {
        return std::nullopt;
    }
    Request request = std::move(_pendingRequests.front());
    _pendingRequests.pop_front();
    return request;
}

std::future<void> QueueRequest(const ExecutionSnippet& snippet) {
    const std::lock_guard lock(queueLock);
    return _pendingRequests.emplace_back(Request{&snippet, {}})._completed.get_future();
}

void Execute(Request& request) {
    try {
        (*request._snippet)();
    } catch (const std::exception& failure) {
        // The worker gets an exception of its own, so that the two threads share nothing while they unwind.
        request._completed.set_exception(std::make_exception_ptr(Exception(failure.what())));
        throw;
    }
    request._completed.set_value();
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
    QueueRequest(snippet).get();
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

} // namespace sod::MainThreadExecution
