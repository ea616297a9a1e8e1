#include "bake/kit/ArtBook.h"

#include <charconv>
#include <optional>

namespace sod::bake {
namespace {

constexpr std::string_view kBlanks = " \t\r";
/// The template characters for the shades of a sprite's first four ramps.
constexpr std::string_view kShadeLetters = "01234abcdeABCDEvwxyz";

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (std::size_t end = 0; end != std::string_view::npos; text.remove_prefix(std::min(end + 1, text.size()))) {
        end = text.find(separator);
        parts.push_back(text.substr(0, end));
    }
    return parts;
}

std::string_view Trim(std::string_view text) {
    const std::size_t first = text.find_first_not_of(kBlanks);
    return first == std::string_view::npos ? std::string_view{}
                                           : text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

std::optional<int> ParseInt(std::string_view text) {
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc{} && end == text.data() + text.size() ? std::optional{value} : std::nullopt;
}

Entry ParseEntry(std::string_view line, std::string place) {
    Entry entry;
    entry.place = std::move(place);
    for (line = Trim(line); !line.empty() && !line.starts_with("//"); line = Trim(line)) {
        const bool quoted = line.front() == '"';
        const std::size_t end = quoted ? line.find('"', 1) : line.find_first_of(kBlanks);
        if (quoted && end == std::string_view::npos) {
            entry.Fail("a quotation mark is not closed");
        }
        const std::string_view word = quoted ? line.substr(1, end - 1) : line.substr(0, end);
        line.remove_prefix(end == std::string_view::npos ? line.size() : end + 1);
        if (entry.name.empty()) {
            entry.name = word;
        } else if (const std::size_t equals = word.find('=', 1); !quoted && equals != std::string_view::npos) {
            entry.options.emplace(word.substr(0, equals), word.substr(equals + 1));
        } else {
            entry.words.emplace_back(word);
        }
    }
    return entry;
}

Rgba ParseHexColor(std::string_view text, const Entry& user) {
    std::uint32_t value = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    if (error != std::errc{} || end != text.data() + text.size() || (text.size() != 7 && text.size() != 9)) {
        user.Fail("'" + std::string(text) + "' is not a colour");
    }
    return text.size() == 7 ? Hex(value) : Hex(value >> 8).WithAlpha(static_cast<int>(value & 255));
}

bool MatchesOne(std::string_view pattern, std::string_view name) {
    const std::size_t star = pattern.find('*');
    if (star == std::string_view::npos) {
        return pattern == name;
    }
    if (!name.starts_with(pattern.substr(0, star))) {
        return false;
    }
    for (std::size_t resume = star; resume <= name.size(); ++resume) {
        if (MatchesOne(pattern.substr(star + 1), name.substr(resume))) {
            return true;
        }
    }
    return false;
}

/// Fails at the row of the first character that the sprite's legend does not explain.
void CheckRow(const Sprite& sprite, std::string_view row, const Entry& line) {
    if (!sprite.rows.empty() && row.size() != sprite.rows.front().size()) {
        line.Fail("this row is " + std::to_string(row.size()) + " wide, the first is " +
                  std::to_string(sprite.width()));
    }
    for (const char letter : row) {
        const bool known = std::string_view(".#+").find(letter) != std::string_view::npos ||
                           kShadeLetters.find(letter) != std::string_view::npos || sprite.header.Has({&letter, 1});
        if (!known) {
            line.Fail(std::string("'") + letter + "' stands for no colour");
        }
    }
}

} // namespace

void Entry::Fail(std::string_view problem) const {
    throw BakeError((place.empty() ? "" : place + ": ") + std::string(problem));
}

const std::string& Entry::Word(int index) const {
    if (index >= WordCount()) {
        Fail("'" + name + "' needs at least " + std::to_string(index + 1) + " words after it");
    }
    return words[static_cast<std::size_t>(index)];
}

bool Entry::HasWord(std::string_view word) const {
    return std::ranges::find(words, word) != words.end();
}

std::string Entry::Text(std::string_view key, std::string_view fallback) const {
    const auto found = options.find(key);
    return found == options.end() ? std::string(fallback) : found->second;
}

int Entry::Number(std::string_view key, int fallback) const {
    return Has(key) ? ToNumber(Text(key)) : fallback;
}

int Entry::ToNumber(std::string_view text) const {
    const std::optional<int> value = ParseInt(text);
    if (!value) {
        Fail("'" + std::string(text) + "' is not a number");
    }
    return *value;
}

void ArtBook::Parse(std::string_view text, std::string_view fileName) {
    std::optional<Sprite> sprite;
    std::vector<Entry>* catalogue = nullptr;
    int lineNumber = 0;
    for (const std::string_view rawLine : Split(text, '\n')) {
        const std::string_view line = Trim(rawLine);
        std::string place = std::string(fileName) + ":" + std::to_string(++lineNumber);
        if (sprite && !line.empty() && kBlanks.find(rawLine.front()) != std::string_view::npos) {
            std::string row(line);
            std::erase(row, ' ');
            CheckRow(*sprite, row, ParseEntry("", place));
            sprite->rows.push_back(std::move(row));
            continue;
        }
        if (sprite) {
            AddSprite(std::move(*sprite));
            sprite.reset();
        }
        Entry entry = ParseEntry(line, std::move(place));
        if (entry.name.empty()) {
            continue;
        }
        if (entry.name == "ramp" || entry.name == "sprite") {
            const bool isRamp = entry.name == "ramp";
            entry.name = entry.Word(0);
            entry.words.erase(entry.words.begin());
            if (isRamp) {
                AddRamp(entry);
            } else {
                sprite = Sprite{std::move(entry), {}};
            }
        } else if (entry.name.starts_with('[') && entry.name.ends_with(']')) {
            catalogue = &catalogues_[entry.name.substr(1, entry.name.size() - 2)];
        } else if (catalogue != nullptr) {
            catalogue->push_back(std::move(entry));
        } else {
            entry.Fail("expected 'ramp', 'sprite' or a [catalogue] heading");
        }
    }
    if (sprite) {
        AddSprite(std::move(*sprite));
    }
}

void ArtBook::AddRamp(const Entry& line) {
    if (line.WordCount() != 1 && line.WordCount() != 5) {
        line.Fail("a ramp has one colour or five");
    }
    Ramp ramp = Ramp::Around(ColorOf(line.Word(0), line));
    for (int shade = 0; line.WordCount() == 5 && shade < 5; ++shade) {
        ramp.shades[static_cast<std::size_t>(shade)] = ColorOf(line.Word(shade), line);
    }
    if (!ramps_.emplace(line.name, ramp).second) {
        line.Fail("there already is a ramp '" + line.name + "'");
    }
}

void ArtBook::AddSprite(Sprite sprite) {
    if (sprite.rows.empty()) {
        sprite.header.Fail("the sprite has no rows (they must be indented)");
    }
    if (HasSprite(sprite.header.name)) {
        sprite.header.Fail("there already is a sprite '" + sprite.header.name + "'");
    }
    const std::string name = sprite.header.name;
    sprites_.emplace(name, std::move(sprite));
}

Ramp ArtBook::RampOf(std::string_view name, const Entry& user) const {
    if (name.starts_with('#')) {
        return Ramp::Around(ParseHexColor(name, user));
    }
    const auto found = ramps_.find(name);
    if (found == ramps_.end()) {
        user.Fail("there is no ramp '" + std::string(name) + "'");
    }
    return found->second;
}

Ramp ArtBook::RampOf(std::string_view name) const {
    return RampOf(name, Entry{});
}

Rgba ArtBook::ColorOf(std::string_view text, const Entry& user) const {
    if (text.starts_with('#')) {
        return ParseHexColor(text, user);
    }
    const std::size_t dot = text.find('.');
    return RampOf(text.substr(0, dot),
                  user)[dot == std::string_view::npos ? kBase : user.ToNumber(text.substr(dot + 1))];
}

const Sprite& ArtBook::SpriteOf(std::string_view name) const {
    const auto found = sprites_.find(name);
    if (found == sprites_.end()) {
        throw BakeError("there is no sprite '" + std::string(name) + "'");
    }
    return found->second;
}

Canvas ArtBook::Paint(std::string_view name, const std::vector<Ramp>& ramps) const {
    const Sprite& sprite = SpriteOf(name);
    const Entry& header = sprite.header;
    std::array<std::optional<Rgba>, 256> legend;
    legend['.'] = kClear;
    legend['#'] = kInk;
    legend['+'] = kWhite;
    for (std::size_t slot = 0; slot < std::min<std::size_t>(4, std::max(ramps.size(), header.words.size())); ++slot) {
        const Ramp ramp = slot < ramps.size() ? ramps[slot] : RampOf(header.words[slot], header);
        for (std::size_t shade = 0; shade < 5; ++shade) {
            legend[static_cast<unsigned char>(kShadeLetters[slot * 5 + shade])] = ramp.shades[shade];
        }
    }
    for (const auto& [key, value] : header.options) {
        if (key.size() == 1) {
            legend[static_cast<unsigned char>(key.front())] = ColorOf(value, header);
        }
    }
    return Painted(sprite.width(), sprite.height(), [&](int x, int y) {
        const char letter = sprite.rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)];
        const std::optional<Rgba>& color = legend[static_cast<unsigned char>(letter)];
        if (!color) {
            header.Fail(std::string("no ramp was given for '") + letter + "'");
        }
        return *color;
    });
}

std::vector<Canvas> ArtBook::PaintSeries(std::string_view name, const std::vector<Ramp>& ramps) const {
    std::vector<Canvas> series;
    const auto next = [&] { return std::string(name) + "." + std::to_string(series.size()); };
    do {
        series.push_back(Paint(next(), ramps));
    } while (HasSprite(next()));
    return series;
}

std::vector<Canvas> ArtBook::PaintStrip(std::string_view name, int frameWidth, const std::vector<Ramp>& ramps) const {
    const Canvas strip = Paint(name, ramps);
    if (strip.width() % frameWidth != 0) {
        SpriteOf(name).header.Fail("the width is not a multiple of " + std::to_string(frameWidth));
    }
    std::vector<Canvas> frames;
    for (int left = 0; left < strip.width(); left += frameWidth) {
        frames.push_back(strip.Cropped(left, 0, frameWidth, strip.height()));
    }
    return frames;
}

const std::vector<Entry>& ArtBook::Catalogue(std::string_view catalogue) const {
    const auto found = catalogues_.find(catalogue);
    if (found == catalogues_.end()) {
        throw BakeError("there is no catalogue [" + std::string(catalogue) + "]");
    }
    return found->second;
}

const Entry* ArtBook::Find(std::string_view catalogue, std::string_view name) const {
    const std::vector<Entry>& entries = Catalogue(catalogue);
    auto found = std::ranges::find(entries, name, &Entry::name);
    if (found == entries.end()) {
        found = std::ranges::find_if(entries, [name](const Entry& entry) { return Matches(entry.name, name); });
    }
    return found == entries.end() ? nullptr : &*found;
}

bool Matches(std::string_view pattern, std::string_view name) {
    for (std::size_t bar = pattern.find('|'); bar != std::string_view::npos; bar = pattern.find('|')) {
        if (MatchesOne(pattern.substr(0, bar), name)) {
            return true;
        }
        pattern.remove_prefix(bar + 1);
    }
    return MatchesOne(pattern, name);
}

std::vector<std::string> ExpandBraces(const Entry& entry, std::string_view pattern) {
    const std::size_t open = pattern.find('{');
    if (open == std::string_view::npos) {
        return {std::string(pattern)};
    }
    const std::size_t close = pattern.find('}', open);
    if (close == std::string_view::npos) {
        entry.Fail("a brace is not closed");
    }
    const std::vector<std::string> endings = ExpandBraces(entry, pattern.substr(close + 1));
    std::vector<std::string> names;
    const auto add = [&](std::string_view middle) {
        for (const std::string& ending : endings) {
            names.push_back(std::string(pattern.substr(0, open)).append(middle).append(ending));
        }
    };
    for (const std::string_view choice : Split(pattern.substr(open + 1, close - open - 1), ',')) {
        const std::size_t dash = choice.find('-');
        if (dash == std::string_view::npos || !ParseInt(choice.substr(0, dash))) {
            add(choice);
            continue;
        }
        const int last = entry.ToNumber(choice.substr(dash + 1));
        for (int number = entry.ToNumber(choice.substr(0, dash)); number <= last; ++number) {
            add(std::to_string(number));
        }
    }
    return names;
}

} // namespace sod::bake
