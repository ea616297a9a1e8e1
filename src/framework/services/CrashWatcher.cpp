/*
 * Reports failures on the console through two hooks that Inititialize installs: one observes
 * exceptions as they occur, the other replaces the terminate handler. Both build their text with
 * Report, which describes the current thread and leaves the chain of causes to PrintException. The
 * atomic flags are read at each failure, so they can be changed while other threads run.
 */
#include "framework/services/CrashWatcher.h"

#include "base/core/CultureInfo.h"
#include "base/core/DateTime.h"
#include "base/core/ExceptionObserver.h"
#include "engine/Folders.h"
#include "framework/services/Console.h"

#include <cstdlib>
#include <fmt/format.h>
#include <pthread.h>
#include <system_error>
#include <unistd.h>

namespace sod::CrashWatcher {
namespace {

constexpr std::string_view kRule = "================\r\n";

std::string Report(std::string_view heading, const std::exception& failure) {
    // Linux limits a thread name to 16 bytes with its terminator.
    char threadName[16] = {};
    pthread_getname_np(pthread_self(), threadName, sizeof(threadName));
    return fmt::format("{}{}: {}\r\nThread: {} [{}]\r\nCulture: {}\r\nException: {}\r\n{}", kRule,
                       DateTime::Now().ToString(), heading, gettid(), threadName, CultureInfo::Current().Name,
                       PrintException(failure), kRule);
}

void OnFirstChance(const std::exception& failure) {
    if (LogAllExceptions) {
        Console::Write(Report("First-Chance Exception", failure) + "\r\n");
    }
    if (DumpOnException) {
        CrashDump::WriteException(CrashDumpOptions, DumpPath());
    }
}

[[noreturn]] void OnUnhandled() {
    // Terminate can also be called with no exception in flight, as when a joinable std::thread is
    // destroyed. Then there is nothing to report.
    if (const std::exception_ptr unhandled = std::current_exception()) {
        try {
            std::rethrow_exception(unhandled);
        } catch (const std::exception& failure) {
            Console::Write(Report("Unhandled Exception", failure));
        }
    }
    if (DumpOnCrash) {
        CrashDump::WriteException(CrashDumpOptions, DumpPath());
    }
    // Text may still be waiting in the console's writers, and abort would discard it.
    Console::Finish();
    std::abort();
}

} // namespace

void Inititialize() {
    Console::WriteLine("Error Logging Enabled.");
    firstChanceObserver = OnFirstChance;
    std::set_terminate(OnUnhandled);
}

void EnableCrashDumps(CrashDump::Options options) {
    // Set before the flag, so a crash on another thread that sees the flag also sees these
    // options.
    CrashDumpOptions = options;
    DumpOnCrash = true;
}

void DisableCrashDumps() {
    DumpOnCrash = false;
}

std::string DumpPath() {
    return engine::Folders::UserData() + "/Dumps";
}

std::string PrintException(const std::exception& failure) {
    std::string text = failure.what();
    const auto* systemFailure = dynamic_cast<const std::system_error*>(&failure);
    if (systemFailure != nullptr && systemFailure->code()) {
        text += fmt::format("\nHResult: {}", systemFailure->code().value());
    }
    try {
        // Does nothing when no cause is nested, which ends the recursion. A failure "save" caused
        // by "disk" prints as "save", then "+--> disk" on the next line.
        std::rethrow_if_nested(failure);
    } catch (const std::exception& cause) {
        text += "\n+--> " + PrintException(cause);
    }
    return text;
}

} // namespace sod::CrashWatcher
