#include "bake/music/Songbook.h"

#include <sstream>

namespace sod::bake {
namespace {

Entry ReadLine(const std::string& text, std::string place) {
    Entry entry{.place = std::move(place)};
    std::istringstream words(text.substr(0, text.find("//")));
    words >> entry.name;
    for (std::string word; words >> word;) {
        if (const std::size_t sign = word.find('='); sign != word.npos) {
            entry.options[word.substr(0, sign)] = word.substr(sign + 1);
        } else {
            entry.words.push_back(word);
        }
    }
    return entry;
}

/// A step is one character, with any accidental before it and any octave signs after.
std::vector<std::string> SplitSteps(std::string_view bar) {
    std::vector<std::string> steps;
    for (const char sign : bar) {
        const bool joins =
            !steps.empty() && (sign == '\'' || sign == ',' || steps.back() == "#" || steps.back() == "b");
        (joins ? steps.back() : steps.emplace_back()) += sign;
    }
    return steps;
}

} // namespace

std::vector<const Entry*> Block::Lines(std::string_view name) const {
    std::vector<const Entry*> found;
    for (const Entry& line : lines) {
        if (line.name == name) {
            found.push_back(&line);
        }
    }
    return found;
}

void Songbook::Parse(std::string_view text, std::string_view fileName) {
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        Entry entry = ReadLine(line, std::string(fileName) + ":" + std::to_string(++number));
        if (entry.name.empty()) {
            continue;
        }
        if (line.front() != ' ') {
            blocks_.push_back({std::move(entry), {}});
        } else if (blocks_.empty()) {
            entry.Fail("an indented line needs a heading");
        } else {
            blocks_.back().lines.push_back(std::move(entry));
        }
    }
}

const Block& Songbook::Get(std::string_view kind, std::string_view name, const Entry& user) const {
    for (const Block& block : blocks_) {
        if (block.heading.name == kind && block.heading.Word(0) == name) {
            return block;
        }
    }
    user.Fail("there is no " + std::string(kind) + " called '" + std::string(name) + "'");
}

Bars ReadBars(const Entry& line, int firstWord, int beatsPerBar) {
    std::string text = line.Word(firstWord);
    for (int word = firstWord + 1; word < line.WordCount(); ++word) {
        text += line.Word(word);
    }

    Bars bars;
    bool sounding = false;
    std::istringstream stream(text);
    for (std::string bar; std::getline(stream, bar, '|'); ++bars.count) {
        const std::vector<std::string> steps = SplitSteps(bar);
        const int count = static_cast<int>(steps.size());
        if (count == 0 || (count % beatsPerBar != 0 && beatsPerBar % count != 0)) {
            line.Fail("the bar '" + bar + "' does not fit the beat");
        }
        for (int step = 0; step < count; ++step) {
            if (steps[step] != "-") {
                sounding = steps[step] != ".";
                if (sounding) {
                    bars.strokes.push_back({bars.count + static_cast<double>(step) / count, 0, steps[step]});
                }
            }
            if (sounding) {
                bars.strokes.back().length += 1.0 / count;
            }
        }
    }
    return bars;
}

int KeyNumber(std::string_view name, const Entry& user) {
    constexpr std::string_view kLetters = "C D EF G A B";
    const std::size_t letter = name.empty() ? name.npos : kLetters.find(name.front());
    if (letter == name.npos) {
        user.Fail("'" + std::string(name) + "' is no note");
    }

    int key = static_cast<int>(letter);
    name.remove_prefix(1);
    if (name.starts_with('#') || name.starts_with('b')) {
        key += name.front() == '#' ? 1 : -1;
        name.remove_prefix(1);
    }
    return name.empty() ? key : key + 12 * (user.ToNumber(name) + 1);
}

} // namespace sod::bake
