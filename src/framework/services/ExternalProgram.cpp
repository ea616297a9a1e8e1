/*
 * Runs other programs and talks to them over a socket pair that stands in for one standard stream.
 * Converse starts the program, lets a callback read or write our end, then closes that end and
 * waits for the exit. ReadOutput and WriteInput supply the callbacks, while Launch skips the
 * channel. Exit statuses are not looked at.
 */
#include "framework/services/ExternalProgram.h"

#include "base/core/Exceptions.h"
#include "base/core/ScopeGuard.h"

#include <cerrno>
#include <cstring>
#include <fmt/format.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace sod::ExternalProgram {
namespace {

constexpr int kNoChannel = -1;

[[noreturn]] void ThrowCannotStart(const Command& command, int error) {
    throw IOException(fmt::format("Cannot start {}: {}", command.at(0), std::strerror(error)));
}

/// Starts the program with `channel`, if there is one, as the given standard stream.
pid_t Spawn(const Command& command, int channel = kNoChannel, int stream = STDIN_FILENO) {
    std::vector<char*> arguments;
    for (const std::string& argument : command) {
        arguments.push_back(const_cast<char*>(argument.c_str()));
    }
    // The argument list has no count; a null pointer marks its end.
    arguments.push_back(nullptr);

    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    const ScopeGuard releaseActions([&actions] { posix_spawn_file_actions_destroy(&actions); });
    if (channel != kNoChannel) {
        // The duplicate does not inherit close-on-exec, so the program keeps it as its stream
        // while both original ends close.
        posix_spawn_file_actions_adddup2(&actions, channel, stream);
    }
    pid_t process = 0;
    // The error is returned, not left in errno.
    if (const int error = posix_spawnp(&process, command.at(0).c_str(), &actions, nullptr, arguments.data(), environ)) {
        ThrowCannotStart(command, error);
    }
    return process;
}

void WaitFor(pid_t process) {
    // Collects the ended process, which would otherwise remain as a zombie.
    TEMP_FAILURE_RETRY(waitpid(process, nullptr, 0));
}

/// Runs the program while `talk` works on our end of one of its standard streams.
template <class Talk>
void Converse(const Command& command, int stream, Talk talk) {
    // Unlike a pipe, a socket can be written without risking SIGPIPE when the program has already gone.
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) {
        ThrowCannotStart(command, errno);
    }
    pid_t process = 0;
    const ScopeGuard finish([&] {
        // Must come before the wait: a program reading its input ends only when it sees the
        // channel close. `process` is still 0 if Spawn threw, and then there is nothing to wait
        // for.
        close(ends[0]);
        if (process != 0) {
            WaitFor(process);
        }
    });
    {
        // Our copy of the program's end has to go before `talk`, or reading would never reach the
        // end of the output.
        const ScopeGuard closeTheirEnd([&ends] { close(ends[1]); });
        process = Spawn(command, ends[1], stream);
    }
    talk(ends[0]);
}

} // namespace

std::string ReadOutput(const Command& command) {
    std::string output;
    Converse(command, STDOUT_FILENO, [&output](int channel) {
        char chunk[4096];
        for (ssize_t count = 0; (count = TEMP_FAILURE_RETRY(read(channel, chunk, sizeof(chunk)))) > 0;) {
            output.append(chunk, count);
        }
    });
    return output;
}

void WriteInput(const Command& command, std::string_view input) {
    Converse(command, STDIN_FILENO, [&input](int channel) {
        while (!input.empty()) {
            const ssize_t count = TEMP_FAILURE_RETRY(send(channel, input.data(), input.size(), MSG_NOSIGNAL));
            // The program may exit without reading everything; the rest of the input is then
            // dropped without an error.
            if (count < 0) {
                return;
            }
            input.remove_prefix(count);
        }
    });
}

void Launch(const Command& command) {
    // Spawn runs on the calling thread, so a failed start throws to the caller. Only the wait
    // moves to the new thread.
    std::thread(WaitFor, Spawn(command)).detach();
}

} // namespace sod::ExternalProgram
