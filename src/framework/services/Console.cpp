/*
 * Sends console text and log lines to the terminal and, if one is set, to a mirror file.
 * Console::Write passes its text to both; log lines arrive through the two functions registered
 * with Log. Before StartLog, text goes straight to stdout, and afterwards through a LineWriter, as
 * the mirror's does. consoleLock guards both writers, and the functions they write with must not
 * take it, since Finish waits for them while it is held.
 */
#include "framework/services/Console.h"

#include "base/core/DateTime.h"
#include "base/core/LogOutput.h"
#include "framework/services/LineWriter.h"

#include <cerrno>
#include <cstdio>
#include <fcntl.h>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <mutex>
#include <optional>
#include <poll.h>
#include <sys/stat.h>
#include <unistd.h>

namespace sod {
namespace {

// Appends to a path and notices when another file, or none, has taken its place. The constructor
// empties the file and then opens it for appending, so text written after someone else empties it
// starts at the beginning again.
class LogFile {
public:
    explicit LogFile(const std::string& path) : _path(path) {
        std::ofstream(_path, std::ios::binary | std::ios::trunc).close();
        Open();
        if (!_stream.is_open()) {
            throw std::system_error(errno, std::generic_category());
        }
    }

    void Write(const std::string& text) {
        // After a rename the path has another identity or none, so the stream is opened anew and
        // creates the file if need be. Otherwise the text would follow the renamed file.
        if (FileAtPath() != _file) {
            Open();
        }
        // A disk that was full may have room again.
        _stream.clear();
        _stream << text << std::flush;
    }

private:
    using Identity = std::pair<dev_t, ino_t>;

    // Device and inode together identify a file whatever its name. A missing file gives a pair of
    // zeros.
    Identity FileAtPath() const {
        struct stat status{};
        return stat(_path.c_str(), &status) == 0 ? Identity(status.st_dev, status.st_ino) : Identity();
    }

    void Open() {
        _stream.close();
        _stream.clear();
        _stream.open(_path, std::ios::binary | std::ios::app);
        _file = FileAtPath();
    }

    std::string _path;
    std::ofstream _stream;
    Identity _file;
};

std::mutex consoleLock;
/// Empty until `StartLog`.
std::optional<LineWriter> terminal;
std::optional<LineWriter> mirror;
std::atomic<bool> showsTime = false;

/// Without them, the next file or connection would be taken for the input or the output that whoever started us closed.
void ReplaceClosedStreams() {
    // The system hands out the lowest free descriptor. If only 1 is closed, the first open fills
    // it and stays; the next gets 3 or more, which ends the loop and is closed again.
    int opened = 0;
    do {
        opened = open("/dev/null", O_RDWR);
    } while (opened >= 0 && opened <= STDERR_FILENO);
    close(opened);
}

/// Whoever empties a file that the output goes to expects the next line at its start.
void WriteAtTheEnd(int stream) {
    struct stat status{};
    if (fstat(stream, &status) == 0 && S_ISREG(status.st_mode)) {
        fcntl(stream, F_SETFL, fcntl(stream, F_GETFL) | O_APPEND);
    }
}

// Writes may be partial, so it goes on with what is left. A stream set to non-blocking is waited
// for without limit; any error but an interruption drops the rest.
void WriteToTerminal(int stream, const std::string& text) {
    for (std::string_view rest = text; !rest.empty();) {
        const ssize_t count = write(stream, rest.data(), rest.size());
        if (count >= 0) {
            rest.remove_prefix(static_cast<std::size_t>(count));
        } else if (errno == EAGAIN) {
            pollfd whenReady{.fd = stream, .events = POLLOUT, .revents = 0};
            poll(&whenReady, 1, -1);
        } else if (errno != EINTR) {
            return;
        }
    }
}

std::string WithTime(std::string_view text) {
    if (!showsTime) {
        return std::string(text);
    }
    const std::string time = DateTime::Now().ToString() + " ";
    std::string lines;
    while (!text.empty()) {
        // Without a line end, find gives npos, and adding 1 wraps it to 0. The empty line then
        // means that the remaining text is the last piece. "a\nb" thus gets the time twice, an
        // empty text not at all.
        const std::string_view line = text.substr(0, text.find('\n') + 1);
        lines += time;
        lines += line.empty() ? text : line;
        text.remove_prefix(line.empty() ? text.size() : line.size());
    }
    return lines;
}

void Print(const std::string& text) {
    const std::scoped_lock lock(consoleLock);
    if (terminal) {
        terminal->Add(STDOUT_FILENO, text);
    } else {
        std::fwrite(text.data(), 1, text.size(), stdout);
        std::fflush(stdout);
    }
}

void PrintLogLine(std::string_view line) {
    const std::scoped_lock lock(consoleLock);
    // Relies on StartLog to fill `terminal` before it registers this function with the log.
    terminal->Add(STDERR_FILENO, WithTime(line));
}

void CopyToFile(std::string_view text) {
    const std::scoped_lock lock(consoleLock);
    if (mirror) {
        mirror->Add(0, WithTime(text));
    }
}

} // namespace

void Console::StartLog() {
    // Comes first, so that nothing opened later can land on descriptors 0 to 2.
    ReplaceClosedStreams();
    {
        const std::scoped_lock lock(consoleLock);
        WriteAtTheEnd(STDOUT_FILENO);
        WriteAtTheEnd(STDERR_FILENO);
        terminal.emplace(WriteToTerminal);
    }
    showsTime = true;
    Log::PrintWith(PrintLogLine);
}

void Console::Finish() {
    const std::scoped_lock lock(consoleLock);
    for (std::optional<LineWriter>* writer : {&terminal, &mirror}) {
        if (*writer) {
            (*writer)->Finish();
        }
    }
}

void Console::Write(std::string_view text) {
    CopyToFile(text);
    Print(WithTime(text));
}

void Console::WriteLine(std::string_view text) {
    Write(fmt::format("{}\n", text));
}

void Console::ReplyLine(std::string_view text) {
    const std::string line = fmt::format("{}\n", text);
    CopyToFile(line);
    Show(line);
}

void Console::Show(std::string_view text) {
    // Output sent to a file or a pipe keeps the time, since nobody is watching it as it appears.
    Print(isatty(STDOUT_FILENO) == 1 ? std::string(text) : WithTime(text));
}

void ConsoleOutputMirror::ToFile(const std::string& path) {
    // The old mirror is finished before the new file is emptied, which matters when both have the
    // same path. If opening then fails, no mirror is left and the message reaches the terminal
    // alone.
    Dispose();
    try {
        if (const std::filesystem::path folder = std::filesystem::path(path).parent_path(); !folder.empty()) {
            std::filesystem::create_directories(folder);
        }
        const auto file = std::make_shared<LogFile>(path);
        {
            const std::scoped_lock lock(consoleLock);
            // A stream cannot be copied, so the lambda shares the file and stays copyable. The
            // file closes when the last copy goes.
            mirror.emplace([file](int, const std::string& text) { file->Write(text); });
        }
        Log::CopyTo(CopyToFile);
    } catch (const std::exception& failure) {
        Console::WriteLine(
            fmt::format("Unable to bind console output to file: {0}\r\nException: {1}", path, failure.what()));
    }
}

void ConsoleOutputMirror::Dispose() {
    // Detaches the log before the writer is finished and removed. CopyToFile still checks for a
    // mirror, as console output keeps coming.
    Log::CopyTo(nullptr);
    const std::scoped_lock lock(consoleLock);
    if (mirror) {
        mirror->Finish();
        mirror.reset();
    }
}

} // namespace sod
