#include "framework/threading/ThreadManager.h"

#include "base/core/Clock.h"
#include "framework/platform/QelPlatform.h"
#include "framework/threading/MainThreadExecution.h"

namespace sod {
namespace {

using MainThreadExecution::ExecuteOnMainThread;

constexpr int kPatience = 60;

void PollUntilStopped() {
    while (true) {
        ThreadManager::CheckThreadTerminiate();
        Clock::Sleep(1);
    }
}

TEST(ThreadManager, AFailureEndsOnlyItsWorker) {
    const Log::Capture log;
    const int failuresBefore = ThreadManager::FailureCount();
    ThreadManager::Run([] { throw Exception("out of dirt"); });
    ASSERT_TRUE(ThreadManager::WaitForAll(kPatience));
    EXPECT_THAT(log.Warnings(), testing::ElementsAre("out of dirt"));
    EXPECT_EQ(ThreadManager::FailureCount(), failuresBefore + 1);
}

TEST(ThreadManager, StoppingAUserLeavesOtherWorkersRunning) {
    const Log::Capture log;
    // Owners are only compared.
    int identities[2];
    auto* first = reinterpret_cast<LocalUser*>(&identities[0]);
    auto* second = reinterpret_cast<LocalUser*>(&identities[1]);
    const auto ofFirst = ThreadManager::RunForUserCritical(PollUntilStopped, first);
    const auto ofSecond = ThreadManager::RunForUser(PollUntilStopped, second);
    const auto ofNobody = ThreadManager::Run(PollUntilStopped);

    ThreadManager::TerminateUserThreads(first);
    while (ofFirst->IsAlive) {
        Clock::Sleep(1);
    }
    EXPECT_NO_THROW(ThreadManager::CheckThreadTerminiate());
    EXPECT_EQ(ThreadManager::ActiveThreadCount(), 3);
    ThreadManager::Update();
    EXPECT_EQ(ThreadManager::ActiveThreadCount(), 2);

    ThreadManager::TerminateAll();
    ASSERT_TRUE(ThreadManager::WaitForAll(kPatience));
    EXPECT_THAT(log.Warnings(), testing::AllOf(testing::SizeIs(3), testing::Each("Thread has been terminated")));
}

TEST(ThreadManager, WaitingForAWorkerServesTheQueueItWaitsOn) {
    int served = 0;
    const auto worker = ThreadManager::Run([&] { ExecuteOnMainThread([&] { served = QelPlatform::IsMainThread(); }); });
    ThreadManager::TerminateThreadAndWait(worker);
    EXPECT_EQ(served, 1);
    ThreadManager::Update();
}

TEST(MainThreadExecution, ManyWorkersSeeTheirSnippetsComplete) {
    int total = 0;
    std::atomic<int> seen = 0;
    for (int worker = 0; worker < 8; worker++) {
        ThreadManager::Run([&] {
            for (int i = 0; i < 50; i++) {
                int answer = 0;
                ExecuteOnMainThread([&] { answer = ++total; });
                seen += answer > 0 ? 1 : 0;
            }
        });
    }
    ASSERT_TRUE(ThreadManager::WaitForAll(kPatience));
    EXPECT_EQ(total, 400);
    EXPECT_EQ(seen, 400);
}

TEST(MainThreadExecution, AFailedSnippetReleasesItsWorker) {
    const Log::Capture log;
    ThreadManager::Run([] { ExecuteOnMainThread([] { throw Exception("no texture"); }); });
    EXPECT_THROW(ThreadManager::WaitForAll(kPatience), Exception);
    ASSERT_TRUE(ThreadManager::WaitForAll(kPatience));
    EXPECT_THAT(log.Warnings(), testing::ElementsAre("no texture"));
}

TEST(MainThreadExecution, AnExcludedWorkerIsRefused) {
    const Log::Capture log;
    std::atomic<bool> excluded = false;
    bool ran = false;
    MainThreadExecution::ExcludeThread(ThreadManager::RunCritical([&] {
        excluded.wait(false);
        ExecuteOnMainThread([&] { ran = true; });
    }));
    excluded = true;
    excluded.notify_all();
    ASSERT_TRUE(ThreadManager::WaitForAll(kPatience));
    EXPECT_FALSE(ran);
    EXPECT_THAT(log.Errors(), testing::ElementsAre("Execute main on bad thread!"));
}

} // namespace
} // namespace sod
