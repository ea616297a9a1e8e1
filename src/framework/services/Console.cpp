#include "framework/services/Console.h"

#include "base/core/LogOutput.h"

#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <mutex>

namespace sod {
namespace {

std::mutex consoleLock;
std::ofstream mirror;

void CopyLine(std::string_view line) {
    const std::scoped_lock lock(consoleLock);
    if (mirror.is_open()) {
        mirror << line << std::flush;
    }
}

void OpenMirror(const std::filesystem::path& path) {
    if (path.has_parent_path()) {
        std::filesystem::create_directories(path.parent_path());
    }
    const std::scoped_lock lock(consoleLock);
    mirror.open(path, std::ios::binary | std::ios::trunc);
    if (!mirror.is_open()) {
        throw std::system_error(errno, std::generic_category());
    }
}

} // namespace

void Console::Write(std::string_view text) {
    const std::scoped_lock lock(consoleLock);
    if (mirror.is_open()) {
        mirror << text << std::flush;
    }
    std::fwrite(text.data(), 1, text.size(), stdout);
    std::fflush(stdout);
}

void Console::WriteLine(std::string_view text) {
    Write(fmt::format("{}\n", text));
}

void ConsoleOutputMirror::ToFile(const std::string& path) {
    Dispose();
    try {
        OpenMirror(path);
        Log::CopyTo(CopyLine);
    } catch (const std::exception& failure) {
        Console::WriteLine(
            fmt::format("Unable to bind console output to file: {0}\r\nException: {1}", path, failure.what()));
    }
}

void ConsoleOutputMirror::Dispose() {
    Log::CopyTo(nullptr);
    const std::scoped_lock lock(consoleLock);
    mirror.close();
}

} // namespace sod
