#pragma once

#include <string>
#include <string_view>

namespace sod::playtest {

/// A script that is wrong, or a game that did not do what the script expected.
struct ScriptFailure : Exception {
    using Exception::Exception;
};

/// One line of a script. The accessors throw `ScriptFailure` for an argument of the wrong form.
struct Command {
    bool Has(int index) const { return index < arguments.Count(); }
    const std::string& Word(int index) const { return arguments[index]; }
    /// The word, or for "@Some.Key" that key's text in the game's language.
    std::string Text(int index) const;
    double Number(int index) const;
    int Int(int index) const;
    int IntOr(int index, int fallback) const { return Has(index) ? Int(index) : fallback; }
    /// The position in `choices` of the word.
    int Choice(int index, std::span<const std::string_view> choices) const;
    /// True for "on", false for "off".
    bool Switch(int index) const;

    int line = 0;
    std::string verb;
    List<std::string> arguments;
};

/// Words are separated by spaces, double quotes keep spaces in one, and # starts a comment.
List<Command> ParseScript(std::string_view text);

std::optional<double> ParseNumber(std::string_view word);

} // namespace sod::playtest
