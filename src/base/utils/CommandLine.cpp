/*
 * Sorts program arguments into switches and the words that belong to them. Both functions walk the
 * arguments once and let one helper join loose words with single blanks.
 */
#include "base/utils/CommandLine.h"

#include "base/utils/Strings.h"

namespace sod::Utils {
namespace {

void AppendWord(std::string& text, const std::string& word) {
    if (!text.empty()) {
        text += ' ';
    }
    text += word;
}

} // namespace

OrderedMap<std::string, std::string> ParseArguements(std::span<const std::string> args) {
    OrderedMap<std::string, std::string> switches;
    // Null until the first switch, so words in front of it are dropped.
    std::string* value = nullptr;
    for (const std::string& argument : args) {
        if (argument.starts_with('-') || argument.starts_with('+')) {
            value = &switches[ToLowerAscii(argument)];
            value->clear();
        } else if (value != nullptr && !argument.empty()) {
            AppendWord(*value, argument);
        }
    }
    return switches;
}

List<std::string> ConvertMonoArgsToDotNet(std::span<const std::string> brokenArgs) {
    // Starts with an empty text, so there is a last entry to append to even when a switch comes
    // first.
    List<std::string> joined(1);
    for (const std::string& argument : brokenArgs) {
        if (argument.starts_with('-')) {
            joined.Add(argument);
            joined.Emplace();
        } else {
            AppendWord(joined.Last(), argument);
        }
    }
    return joined;
}

} // namespace sod::Utils
