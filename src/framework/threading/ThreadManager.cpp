/*
 * Runs workers on threads of their own, lists them until they have ended, and asks them to stop.
 * `Start` lists a worker, `ThreadExecute` runs its body on the new thread and clears `IsAlive` as
 * its last step, and `Update` then joins and drops it. A stop request interrupts nothing by
 * itself: the body notices it through `CheckThreadTerminiate` or a wait on `CurrentStopToken`.
 */
#include "framework/threading/ThreadManager.h"

#include <sys/resource.h>
#include <unistd.h>

#include "base/core/Clock.h"
#include "framework/threading/WaitAMoment.h"

namespace sod {
namespace {

enum class Priority { Normal, Highest };

// Set by `ThreadExecute`, so it stays null on threads that the registry did not start, the main
// thread among them.
thread_local ManagedThread* currentThread = nullptr;
std::atomic<int> failureCount = 0;

/// Most desktops refuse this to an ordinary user, which costs nothing but the head start.
void RaiseOwnPriority() {
    // On Linux this call accepts a thread id and then affects that thread alone. Lower numbers
    // mean higher priority, so 0 becomes -1.
    const auto thread = static_cast<id_t>(gettid());
    setpriority(PRIO_PROCESS, thread, getpriority(PRIO_PROCESS, thread) - 1);
}

} // namespace

class ThreadRegistry {
public:
    /// Never destroyed: a worker that outlives `main` must still find it, and must not be joined.
    static ThreadRegistry& Instance() {
        [[clang::no_destroy]] static ThreadRegistry registry;
        return registry;
    }

    ManagedThreadPtr Start(ManagedThread::Body body, LocalUser* user, Priority priority) {
        auto thread = std::make_shared<ManagedThread>(std::move(body), user);
        // Set before the thread exists; a short body could otherwise clear it first, and the
        // worker would then count as alive for ever.
        thread->IsAlive = true;
        const std::lock_guard lock(LockObject);
        // The thread holds a plain pointer. The list's shared pointer keeps the worker in
        // existence until `Reap` has joined it.
        thread->ActiveThread = std::jthread([worker = thread.get(), priority] {
            if (priority == Priority::Highest) {
                RaiseOwnPriority();
            }
            worker->ThreadExecute();
        });
        ActiveThreads.push_back(thread);
        return thread;
    }

    void Reap() {
        const std::lock_guard lock(LockObject);
        std::erase_if(ActiveThreads, [](const ManagedThreadPtr& thread) {
            if (thread->IsAlive) {
                return false;
            }
            // The body is already over, so this wait is short. Whoever drops the last reference
            // later has no thread left to join.
            thread->ActiveThread.join();
            return true;
        });
    }

    /// A copy, so that stop callbacks do not run under the lock.
    std::vector<ManagedThreadPtr> Listed() {
        const std::lock_guard lock(LockObject);
        return ActiveThreads;
    }

    // The registry is the friend of `ManagedThread`, so the functions below reach the stop source
    // through it. Requests go through `_stop`, not through the source built into the `jthread`,
    // which the thread's function does not look at.
    static std::stop_source& StopOf(ManagedThread& thread) { return thread._stop; }

private:
    std::mutex LockObject;
    std::vector<ManagedThreadPtr> ActiveThreads;
};

ManagedThread* ManagedThread::Current() {
    return currentThread;
}

void ManagedThread::ThreadExecute() {
    currentThread = this;
    try {
        // Taken out, so that what the body captured is released before the thread counts as ended.
        std::exchange(ThreadStartCallBack, nullptr)();
    } catch (const ThreadTerminated& stop) {
        // This handler must come first: `ThreadTerminated` is a `std::exception` too and would
        // otherwise count as a failure.
        Log::Warning(stop.what());
    } catch (const std::exception& failure) {
        Log::Warning(failure.what());
        failureCount++;
    }
    IsAlive = false;
}

ManagedThreadPtr ThreadManager::Run(ManagedThread::Body body) {
    return RunForUser(std::move(body), nullptr);
}

ManagedThreadPtr ThreadManager::RunForUser(ManagedThread::Body body, LocalUser* user) {
    return ThreadRegistry::Instance().Start(std::move(body), user, Priority::Normal);
}

ManagedThreadPtr ThreadManager::RunCritical(ManagedThread::Body body) {
    return RunForUserCritical(std::move(body), nullptr);
}

ManagedThreadPtr ThreadManager::RunForUserCritical(ManagedThread::Body body, LocalUser* user) {
    return ThreadRegistry::Instance().Start(std::move(body), user, Priority::Highest);
}

void ThreadManager::Update() {
    ThreadRegistry::Instance().Reap();
}

void ThreadManager::TerminateThread(const ManagedThreadPtr& thread) {
    if (IsThreadRunning(thread)) {
        ThreadRegistry::StopOf(*thread).request_stop();
    }
}

void ThreadManager::TerminateThreadAndWait(const ManagedThreadPtr& thread) {
    TerminateThread(thread);
    // A worker that stops itself must not wait for its own end, which would never come.
    while (IsThreadRunning(thread) && thread.get() != currentThread) {
        MainThreadExecution::WaitAMoment();
    }
}

void ThreadManager::TerminateUserThreads(const LocalUser* user) {
    for (const ManagedThreadPtr& thread : ThreadRegistry::Instance().Listed()) {
        // Without the null check, a null user would match the workers that belong to nobody.
        if (user != nullptr && thread->User == user) {
            TerminateThread(thread);
        }
    }
}

void ThreadManager::TerminateAll() {
    // Goes through a copy of the list, so a worker started meanwhile is not asked.
    std::ranges::for_each(ThreadRegistry::Instance().Listed(), TerminateThread);
}

bool ThreadManager::WaitForAll(int timeoutSeconds) {
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(timeoutSeconds);
    // Ended workers stay listed until reaped, so each count needs an `Update` before it. Even with
    // a timeout of 0 the result is true if that leaves none.
    for (Update(); ActiveThreadCount() > 0; Update()) {
        if (std::chrono::steady_clock::now() > deadline) {
            return false;
        }
        MainThreadExecution::WaitAMoment();
    }
    return true;
}

bool ThreadManager::IsThreadRunning(const ManagedThreadPtr& thread) {
    return thread && thread->IsAlive;
}

bool ThreadManager::IsAnyUserThreadRunning() {
    return std::ranges::any_of(ThreadRegistry::Instance().Listed(),
                               [](const ManagedThreadPtr& thread) { return thread->User && thread->IsAlive; });
}

int ThreadManager::ActiveThreadCount() {
    return ToInt(ThreadRegistry::Instance().Listed().size());
}

int ThreadManager::FailureCount() {
    return failureCount;
}

void ThreadManager::CheckThreadTerminiate() {
    if (CurrentStopToken().stop_requested()) {
        throw ThreadTerminated();
    }
}

std::stop_token ThreadManager::CurrentStopToken() {
    // A default token has no stop state and never reports a request, so `CheckThreadTerminiate`
    // does nothing outside a worker.
    return currentThread != nullptr ? ThreadRegistry::StopOf(*currentThread).get_token() : std::stop_token();
}

} // namespace sod
