#include "base/core/LogOutput.h"
#include "engine/Files.h"
#include "framework/services/Console.h"
#include "framework/services/CrashWatcher.h"
#include "framework/services/ExternalProgram.h"
#include "framework/services/FastParallel.h"
#include "framework/services/LineWriter.h"
#include "framework/services/MultiTimer.h"
#include "framework/services/STATaskInvoker.h"
#include "framework/services/Singleton.h"
#include "unwired/framework/services/Clipboard.h"

#include <fcntl.h>
#include <filesystem>
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

namespace sod {
namespace {

TEST(FastParallel, EveryRangeTaskCountsDown) {
    std::latch countdown(2);
    const ParallelForAction fail = [](int, int) { throw Exception("broken"); };
    FastParallel::InvokeTask({fail, 3, 3, countdown});
    EXPECT_THROW(FastParallel::InvokeTask({fail, 3, 4, countdown}), Exception);
    EXPECT_TRUE(countdown.try_wait());
}

TEST(AsyncActionDispatcher, RunsInOrderAndSurvivesAFailure) {
    const Log::Capture log;
    AsyncActionDispatcher dispatcher;
    std::string order;
    std::promise<void> done;
    dispatcher.Queue([&] { order += 'a'; });
    dispatcher.Queue([] { throw Exception("broken"); });
    dispatcher.Queue([&] { order += 'b'; });
    dispatcher.Queue([&] { done.set_value(); });
    EXPECT_EQ(dispatcher.ActionsRemaining(), 4);
    dispatcher.Start();
    EXPECT_THROW(dispatcher.Start(), InvalidOperationException);
    done.get_future().wait();
    dispatcher.Stop();
    EXPECT_THROW(dispatcher.Stop(), InvalidOperationException);
    EXPECT_EQ(order, "ab");
    EXPECT_TRUE(log.Contains("broken"));
}

TEST(STATaskInvoker, HandsBackResultsAndFailures) {
    const std::thread::id thread = STATaskInvoker::Invoke([] { return std::this_thread::get_id(); });
    EXPECT_NE(thread, std::this_thread::get_id());
    EXPECT_THROW(STATaskInvoker::Invoke([] { throw IOException("no"); }), IOException);
}

TEST(ExternalProgram, PassesArgumentsUntouched) {
    EXPECT_EQ(ExternalProgram::ReadOutput({"echo", "$HOME; `id`"}), "$HOME; `id`\n");
    EXPECT_NO_THROW(ExternalProgram::WriteInput({"true"}, std::string(1 << 22, 'x')));
    EXPECT_THROW(ExternalProgram::ReadOutput({"/no/such/program"}), IOException);
}

TEST(Clipboard, DropsControlCharacters) {
    EXPECT_EQ(Clipboard::SanitizeClipboardText("é\t\r\n\x7Fz", false), "éz");
    EXPECT_EQ(Clipboard::SanitizeClipboardText("é\t\r\n\x7Fz", true), "é\nz");
}

TEST(MultiTimer, PrintsAveragesToTheMirroredConsole) {
    const std::string file = fmt::format("{}console-{}.txt", testing::TempDir(), getpid());
    Clock::UseFixedStep();
    ConsoleOutputMirror::ToFile(file);
    MultiTimer timer(2);
    for (const int milliseconds : {2, 4}) {
        timer.Start();
        Clock::Advance(TimeSpan::FromMilliseconds(milliseconds));
        timer.Record("draw");
        EXPECT_EQ(timer.StopAndPrint(), milliseconds == 4);
    }
    ConsoleOutputMirror::Dispose();
    Clock::UseRealTime();
    EXPECT_EQ(engine::Files::ReadText(file),
              "Average elapsed time: \ndraw : (Average: 3.0000 Min: 2.0000 Max: 4.0000 from 2 records)\nTotal : 3ms\n");
    std::filesystem::remove(file);
}

TEST(LineWriter, KeepsNobodyWaitingForAReaderWhoHasGone) {
    std::mutex terminal;
    std::string shown;
    LineWriter writer([&](int, const std::string& text) {
        const std::scoped_lock lock(terminal);
        shown += text;
    });
    constexpr int kLines = 3000;
    {
        const std::scoped_lock stopped(terminal);
        for (int line = 0; line < kLines; line++) {
            writer.Add(0, std::string(999, 'x') + "\n");
        }
    }
    writer.Finish();
    writer.Add(0, "later\n");
    writer.Finish();
    EXPECT_THAT(shown, testing::EndsWith("lines are missing here: nobody was reading)\nlater\n"));
    EXPECT_GT(shown.size(), 1'000'000U);
    EXPECT_LT(shown.size(), 1'100'000U);
}

TEST(Console, LetsNoFilePassForAStreamThatWasClosed) {
    const pid_t program = fork();
    if (program == 0) {
        close(STDIN_FILENO);
        close(STDOUT_FILENO);
        Console::StartLog();
        _exit(open("/dev/null", O_RDONLY) > STDERR_FILENO ? 0 : 1);
    }
    int status = -1;
    waitpid(program, &status, 0);
    EXPECT_EQ(status, 0);
}

TEST(ConsoleOutputMirror, GoesOnWhereOldLinesWerePutAway) {
    const std::string file = fmt::format("{}rotated-{}.txt", testing::TempDir(), getpid());
    ConsoleOutputMirror::ToFile(file);
    const auto write = [](const char* text) {
        testing::internal::CaptureStdout();
        Console::WriteLine(text);
        Console::Finish();
        testing::internal::GetCapturedStdout();
    };
    write("one");
    std::filesystem::rename(file, file + ".1");
    write("two");
    std::filesystem::resize_file(file, 0);
    write("three");
    ConsoleOutputMirror::Dispose();
    EXPECT_EQ(engine::Files::ReadText(file + ".1"), "one\n");
    EXPECT_EQ(engine::Files::ReadText(file), "three\n");
    std::filesystem::remove(file);
    std::filesystem::remove(file + ".1");
}

TEST(ConsoleOutputMirror, KeepsTheLinesThatTheTerminalHides) {
    const std::string file = fmt::format("{}log-{}.txt", testing::TempDir(), getpid());
    ConsoleOutputMirror::ToFile(file);
    Log::HideMessages(true);
    testing::internal::CaptureStderr();
    Log::Message("all is well");
    Log::Warning("nearly full");
    const std::string shown = testing::internal::GetCapturedStderr();
    Log::HideMessages(false);
    ConsoleOutputMirror::Dispose();
    EXPECT_EQ(shown, "warning: nearly full\n");
    EXPECT_EQ(engine::Files::ReadText(file), "all is well\nwarning: nearly full\n");
    std::filesystem::remove(file);
}

TEST(CrashWatcherDeathTest, ReportsCaughtAndUncaughtFailures) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto crash = [] {
        dup2(STDERR_FILENO, STDOUT_FILENO);
        CrashWatcher::Inititialize();
        CrashWatcher::LogAllExceptions = true;
        std::thread([] { throw IOException("disk gone"); }).join();
    };
    EXPECT_DEATH(crash(), "First-Chance Exception.*disk gone.*Unhandled Exception.*disk gone");
}

struct Manager : Singleton<Manager> {
    static inline std::string events;
    void Init() override { events += '+'; }
    void Shutdown() override { events += '-'; }
};

TEST(Singleton, InitialisesEachInstanceOnce) {
    const Log::Capture log;
    Manager::Create("Managers/Missing");
    EXPECT_EQ(Manager::Instance(), nullptr);
    Manager::Create();
    Manager::Create();
    Manager::Destroy();
    Manager::Destroy();
    Manager::Create();
    SingletonCleanup::Cleanup();
    EXPECT_EQ(Manager::events, "+-+");
    EXPECT_EQ(Manager::Instance(), nullptr);
    EXPECT_TRUE(log.Contains("Failed to create singleton") && log.Contains("Instance already exists"));
    EXPECT_EQ(log.Messages(), List<std::string>{"Singleton hasnt been destroyed Manager"});
}

} // namespace
} // namespace sod
