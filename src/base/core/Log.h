#pragma once

#include "base/core/List.h"

#include <fmt/format.h>
#include <string>
#include <string_view>

/// The game's log: plain text lines on standard error, from any thread.
namespace sod::Log {

enum class Level { Message, Warning, Error };

void Write(Level level, std::string_view text);

// A lone argument is logged as it stands; with more, the first is a {fmt} format.
void Message(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);

template <class First, class... Rest>
void Message(fmt::format_string<const First&, const Rest&...> format, const First& first, const Rest&... rest) {
    Message(fmt::format(format, first, rest...));
}

template <class First, class... Rest>
void Warning(fmt::format_string<const First&, const Rest&...> format, const First& first, const Rest&... rest) {
    Warning(fmt::format(format, first, rest...));
}

template <class First, class... Rest>
void Error(fmt::format_string<const First&, const Rest&...> format, const First& first, const Rest&... rest) {
    Error(fmt::format(format, first, rest...));
}

/// How many lines of that level were logged since the program started.
int Count(Level level);

/// Collects what every thread logs while it lives, in place of printing it. Captures may nest; each sees every line.
class Capture {
public:
    Capture();
    Capture(const Capture&) = delete;
    Capture& operator=(const Capture&) = delete;
    ~Capture();

    List<std::string> Lines(Level level) const;
    List<std::string> Messages() const { return Lines(Level::Message); }
    List<std::string> Warnings() const { return Lines(Level::Warning); }
    List<std::string> Errors() const { return Lines(Level::Error); }

    /// Whether a line of any level contains the text.
    bool Contains(std::string_view text) const;
    void Clear();

private:
    friend void Write(Level level, std::string_view text);

    struct Line {
        Level level;
        std::string text;
    };
    List<Line> _lines;
};

} // namespace sod::Log
