/*
 * Turns a script's text into commands, and the words of a command into values. ParseScript cuts
 * the text into lines and each line into words, the first of which becomes the verb; apart from
 * unclosed quotes it rejects nothing. Arguments stay plain words until an accessor of Command
 * reads them, so a malformed number or choice fails when that accessor is called, not while the
 * script is parsed.
 */
#include "playtest/Script.h"

#include <charconv>
#include <sstream>

#include <fmt/ranges.h>

#include "content/localization/Language.h"

namespace sod::playtest {
namespace {

/// Takes a quoted word, whose opening quote is gone already, off the front of `rest`.
std::string TakeQuoted(std::string_view& rest, int line) {
    std::string word;
    for (std::size_t i = 0; i < rest.size(); i++) {
        if (rest[i] == '"') {
            rest.remove_prefix(i + 1);
            return word;
        }
        // A backslash makes the next character an ordinary one: a\"b" yields a"b. As the last
        // character of the line it stands for itself.
        if (rest[i] == '\\' && i + 1 < rest.size()) {
            i++;
        }
        word += rest[i];
    }
    throw ScriptFailure(fmt::format("line {}: a quote is not closed", line));
}

List<std::string> SplitWords(std::string_view rest, int line) {
    constexpr std::string_view kSpaces = " \t\r";
    List<std::string> words;
    while (true) {
        // On a blank rest the search yields npos, which the minimum turns into the length, the
        // most that may be removed.
        rest.remove_prefix(std::min(rest.find_first_not_of(kSpaces), rest.size()));
        // A # counts only where a word would begin, so a#b remains one word.
        if (rest.empty() || rest.front() == '#') {
            return words;
        }
        if (rest.front() == '"') {
            rest.remove_prefix(1);
            // What follows the closing quote without a space becomes a word of its own.
            words.Add(TakeQuoted(rest, line));
        } else {
            rest.remove_prefix(words.Emplace(rest.substr(0, rest.find_first_of(kSpaces))).size());
        }
    }
}

} // namespace

std::string Command::Text(int index) const {
    const std::string& word = Word(index);
    if (!word.starts_with('@')) {
        return word;
    }
    const size_t colon = std::min(word.find(':'), word.size());
    std::string text = Language::GetTextValue(word.substr(1, colon - 1));
    if (colon == word.size()) {
        return text;
    }
    const std::optional<double> count = ParseNumber(std::string_view(word).substr(colon + 1));
    size_t end = 0;
    // "@Key:2" on "Open the door" finds the spaces at 4 and 8 and keeps "Open the". With too few
    // spaces the end becomes npos, which keeps the whole text and must stop the loop, as npos + 1
    // would search from the start again. A count that is no number means one word.
    for (double taken = 0; taken < count.value_or(1) && end != std::string::npos; taken++) {
        end = text.find(' ', end + 1);
    }
    return text.substr(0, end);
}

double Command::Number(int index) const {
    const std::optional<double> number = ParseNumber(Word(index));
    if (!number) {
        throw ScriptFailure(fmt::format("\"{}\" is not a number", Word(index)));
    }
    return *number;
}

int Command::Int(int index) const {
    const double number = Number(index);
    if (number != ToInt(number)) {
        throw ScriptFailure(fmt::format("\"{}\" is not a whole number", Word(index)));
    }
    return ToInt(number);
}

int Command::Choice(int index, std::span<const std::string_view> choices) const {
    const auto found = std::ranges::find(choices, Word(index));
    if (found == choices.end()) {
        throw ScriptFailure(fmt::format("\"{}\" is none of: {}", Word(index), fmt::join(choices, ", ")));
    }
    return ToInt(found - choices.begin());
}

bool Command::Switch(int index) const {
    constexpr std::string_view kPositions[] = {"off", "on"};
    return Choice(index, kPositions) == 1;
}

List<Command> ParseScript(std::string_view text) {
    List<Command> commands;
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Blank lines are counted too, so that a command's number matches its line in the text.
        const List<std::string> words = SplitWords(line, ++number);
        if (!words.empty()) {
            commands.Add({number, words.First(), words.GetRange(1, words.Count() - 1)});
        }
    }
    return commands;
}

std::optional<double> ParseNumber(std::string_view word) {
    double number = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    // The whole word must be used up, so "12px" is no number although it begins with one.
    return error == std::errc() && end == word.data() + word.size() ? std::optional(number) : std::nullopt;
}

} // namespace sod::playtest
