#pragma once

#include <functional>

#include "framework/threading/ThreadManager.h"

/// The queue through which workers have something done on the main thread.
namespace sod::MainThreadExecution {

using ExecutionSnippet = std::function<void()>;

/// Blocks until the main thread has run the snippet; on the main thread, runs it at once. If the snippet fails, the
/// failure is thrown on both threads.
void ExecuteOnMainThread(const ExecutionSnippet& snippet);

/// Bars a worker that the main thread waits for from using the queue: its snippets are logged and dropped.
void ExcludeThread(const ManagedThreadPtr& thread);

/// Main thread: runs the queued snippets in order until none is left.
void ExecuteSnippetsOnly();

/// Main thread, once a frame: the queue, then the world generator's time slice.
void ExecuteSnippets();

} // namespace sod::MainThreadExecution
