#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>

namespace sod {

/// Runs queued actions one after another on a thread of its own. An action that fails is logged and the rest go on.
class AsyncActionDispatcher {
public:
    explicit AsyncActionDispatcher(std::string threadName = "AsyncActionDispatcher Thread")
        : _threadName(std::move(threadName)) {}
    ~AsyncActionDispatcher() { Dispose(); }

    /// From any thread, whether or not the dispatcher runs.
    void Queue(std::function<void()> action);
    int ActionsRemaining() const;

    /// Throws when it is already running.
    void Start();
    /// Waits for the action in progress and leaves the others queued. Throws when it is not running.
    void Stop();
    bool IsRunning() const { return _isRunning; }

    /// Stops if need be and drops what is queued.
    void Dispose();
    bool IsDisposed() const { return _isDisposed; }

private:
    void RunActions(const std::stop_token& cancellation);

    std::string _threadName;
    mutable std::mutex _queueLock;
    std::condition_variable_any _actionQueued;
    std::deque<std::function<void()>> _actionQueue;
    std::atomic<bool> _isRunning = false;
    bool _isDisposed = false;
    std::jthread _actionThread;
};

} // namespace sod
