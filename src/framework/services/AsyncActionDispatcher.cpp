/*
 * Runs queued actions one after another, in order, on a thread of its own. Start and Stop must
 * alternate. Stop leaves waiting actions in the queue for a later Start, while Dispose discards
 * them.
 */
#include "framework/services/AsyncActionDispatcher.h"

#include "base/core/Exceptions.h"
#include "base/core/Log.h"

#include <pthread.h>

namespace sod {

void AsyncActionDispatcher::Queue(std::function<void()> action) {
    const std::scoped_lock lock(_queueLock);
    _actionQueue.push_back(std::move(action));
    _actionQueued.notify_one();
}

int AsyncActionDispatcher::ActionsRemaining() const {
    const std::scoped_lock lock(_queueLock);
    return static_cast<int>(_actionQueue.size());
}

void AsyncActionDispatcher::Start() {
    // Testing and setting in one step lets only one of two simultaneous calls go on.
    if (_isRunning.exchange(true)) {
        throw InvalidOperationException("AsyncActionDispatcher is already started.");
    }
    _actionThread = std::jthread([this](const std::stop_token& cancellation) { RunActions(cancellation); });
}

void AsyncActionDispatcher::Stop() {
    if (!_isRunning.exchange(false)) {
        throw InvalidOperationException("AsyncActionDispatcher is already stopped.");
    }
    _actionThread.request_stop();
    // Waits for the action in progress, so an action must not call Stop itself.
    _actionThread.join();
}

void AsyncActionDispatcher::Dispose() {
    if (_isRunning) {
        // Done before taking the lock, which the thread needs in order to finish; holding it while
        // joining would hang.
        Stop();
    }
    const std::scoped_lock lock(_queueLock);
    _actionQueue.clear();
    _isDisposed = true;
}

void AsyncActionDispatcher::RunActions(const std::stop_token& cancellation) {
    // Linux refuses thread names longer than 15 characters.
    constexpr size_t kLongestThreadName = 15;
    pthread_setname_np(pthread_self(), _threadName.substr(0, kLongestThreadName).c_str());

    std::unique_lock lock(_queueLock);
    // After a stop request the wait still returns true if actions are queued, so _isRunning is
    // what ends the loop then.
    while (_actionQueued.wait(lock, cancellation, [this] { return !_actionQueue.empty(); }) && _isRunning) {
        const std::function<void()> action = std::move(_actionQueue.front());
        _actionQueue.pop_front();
        // Released while the action runs, so that it and other threads can queue more.
        lock.unlock();
        try {
            action();
        } catch (const std::exception& failure) {
            Log::Error("{}: {}", _threadName, failure.what());
        }
        lock.lock();
    }
}

} // namespace sod
