#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <stdexcept>
#include <thread>

namespace sod {

class LocalUser;

/// Thrown inside a worker that polls after it has been asked to stop.
class ThreadTerminated : public std::runtime_error {
public:
    ThreadTerminated() : std::runtime_error("Thread has been terminated") {}
};

/// A worker started by `ThreadManager`. A body that needs an argument captures it.
class ManagedThread {
public:
    using Body = std::function<void()>;

    ManagedThread(Body body, LocalUser* user) : User(user), ThreadStartCallBack(std::move(body)) {}

    /// The worker that the calling thread is, or null.
    static ManagedThread* Current();

    /// The user it works for, or null. The body still has to call `LoadThreadstate` itself.
    LocalUser* const User;
    /// True from just before the thread starts until its body has returned or failed.
    std::atomic<bool> IsAlive = false;
    /// Set by `MainThreadExecution::ExcludeThread`.
    std::atomic<bool> IsExcludedFromMainThread = false;

private:
    friend class ThreadRegistry;

    void ThreadExecute();

    Body ThreadStartCallBack;
    std::stop_source _stop;
    std::jthread ActiveThread;
};

using ManagedThreadPtr = std::shared_ptr<ManagedThread>;

/// The registry of long-running workers. Stopping is cooperative. Safe on any thread unless noted.
namespace ThreadManager {

ManagedThreadPtr Run(ManagedThread::Body body);
ManagedThreadPtr RunForUser(ManagedThread::Body body, LocalUser* user);
/// As above, at the highest priority the system grants.
ManagedThreadPtr RunCritical(ManagedThread::Body body);
ManagedThreadPtr RunForUserCritical(ManagedThread::Body body, LocalUser* user);

/// Main thread, once a frame: forgets the workers that have ended.
void Update();

void TerminateThread(const ManagedThreadPtr& thread);
/// On the main thread this serves the main-thread queue while it waits.
void TerminateThreadAndWait(const ManagedThreadPtr& thread);
void TerminateUserThreads(const LocalUser* user);
/// Asks every worker to stop. One that never polls, such as a save, runs to its end.
void TerminateAll();

/// Main thread: serves the main-thread queue until no worker is left. False if some still ran after `timeoutSeconds`
/// of real time.
bool WaitForAll(int timeoutSeconds);

/// False for null.
bool IsThreadRunning(const ManagedThreadPtr& thread);
/// Whether a worker started for some user is alive: these are the ones that generate, load and save.
bool IsAnyUserThreadRunning();
/// The workers listed, including those that have ended since the last `Update`.
int ActiveThreadCount();
/// How many bodies have failed so far, other than by being asked to stop.
int FailureCount();

/// Throws `ThreadTerminated` if the calling worker has been asked to stop.
void CheckThreadTerminiate();
/// The calling worker's stop request, for waits that it must interrupt. Never requested on other threads.
std::stop_token CurrentStopToken();

} // namespace ThreadManager
} // namespace sod
