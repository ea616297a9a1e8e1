/*
 * Passes each log line through `Write`, which counts it and then hands it either to the live
 * captures or to the terminal and the copy hook. One mutex guards the counters, the hooks, the
 * list of captures and the lines inside each capture.
 */
#include "base/core/Log.h"

#include "base/core/Array.h"
#include "base/core/LogOutput.h"

#include <cstdio>
#include <mutex>

namespace sod::Log {
namespace {

// Indexed by the value of `Level`, as `lineCounts` is; a new level needs an entry in both.
constexpr Array<const char*, 3> kPrefixes{"", "warning: ", "error: "};

// `constinit` has these ready before any constructor of a static object runs, so such a
// constructor can already log.
constinit std::mutex logLock;
constinit Array<int, 3> lineCounts;
constinit List<Capture*> captures;
constinit bool messagesHidden = false;
constinit void (*linePrint)(std::string_view line) = nullptr;
constinit void (*lineCopy)(std::string_view line) = nullptr;

} // namespace

void Write(Level level, std::string_view text) {
    const std::scoped_lock lock(logLock);
    lineCounts[static_cast<int>(level)]++;
    for (Capture* capture : captures) {
        capture->_lines.Add({level, std::string(text)});
    }
    // While any capture lives, its lines reach neither the terminal nor `lineCopy`, though they
    // are still counted.
    if (!captures.empty()) {
        return;
    }
    const std::string line = fmt::format("{}{}\n", kPrefixes[static_cast<int>(level)], text);
    const bool isShown = level != Level::Message || !messagesHidden;
    if (isShown && linePrint != nullptr) {
        linePrint(line);
    } else if (isShown) {
        std::fwrite(line.data(), 1, line.size(), stderr);
    }
    if (lineCopy != nullptr) {
        lineCopy(line);
    }
}

void HideMessages(bool hide) {
    const std::scoped_lock lock(logLock);
    messagesHidden = hide;
}

void PrintWith(void (*print)(std::string_view line)) {
    // `Write` holds this lock while it calls the hook, so once this returns the previous function
    // is no longer running and will not be called again.
    const std::scoped_lock lock(logLock);
    linePrint = print;
}

void CopyTo(void (*copy)(std::string_view line)) {
    const std::scoped_lock lock(logLock);
    lineCopy = copy;
}

void Message(std::string_view text) {
    Write(Level::Message, text);
}

void Warning(std::string_view text) {
    Write(Level::Warning, text);
}

void Error(std::string_view text) {
    Write(Level::Error, text);
}

int Count(Level level) {
    const std::scoped_lock lock(logLock);
    return lineCounts[static_cast<int>(level)];
}

Capture::Capture() {
    const std::scoped_lock lock(logLock);
    captures.Add(this);
}

Capture::~Capture() {
    const std::scoped_lock lock(logLock);
    // Removed by address, so captures may end in any order.
    captures.Remove(this);
}

List<std::string> Capture::Lines(Level level) const {
    const std::scoped_lock lock(logLock);
    // Copies are returned, so lines logged later do not disturb the caller's list.
    List<std::string> texts;
    for (const Line& line : _lines) {
        if (line.level == level) {
            texts.Add(line.text);
        }
    }
    return texts;
}

bool Capture::Contains(std::string_view text) const {
    const std::scoped_lock lock(logLock);
    return _lines.FindIndex([text](const Line& line) { return line.text.find(text) != std::string::npos; }) >= 0;
}

void Capture::Clear() {
    const std::scoped_lock lock(logLock);
    _lines.Clear();
}

} // namespace sod::Log
