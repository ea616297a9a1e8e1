/*
 * Turns a text of dot rows into a map from a letter's UTF-8 name to its drawing, which Render then
 * only looks up. The constructor splits the text into groups at blank and comment lines, and each
 * group is read column by column into drawings. Twins come next and accents last, because both
 * build on drawings already in the map. Neither replaces an entry that is there, so a drawn letter
 * wins over a twin, and a twin over a letter put together from a mark.
 */
#include "bake/fonts/DrawnLetters.h"

#include <sstream>
#include <utf8.h>

namespace sod::bake {
namespace {

constexpr std::string_view kBaseline = "_";
/// Ink in an outermost column that takes no room on the line, and so reaches over or under the neighbour.
constexpr char kOverhangingDot = '+';

/// "Éé" gives "É" and "é".
std::pair<std::string, std::string> PairIn(const std::string& word, const Entry& line) {
    // Counts UTF-16 units, so each letter must be a single one: an "É" written as E and a
    // combining accent makes the word too long.
    const std::u16string letters = utf8::utf8to16(word);
    if (letters.size() != 2) {
        line.Fail("'" + word + "' is not a letter and the one that it is drawn as");
    }
    return {utf8::utf16to8(letters.substr(0, 1)), utf8::utf16to8(letters.substr(1))};
}

} // namespace

DrawnLetters::DrawnLetters(std::string_view text, const std::string& file, const ArtBook& art) {
    std::istringstream lines{std::string(text)};
    std::vector<Entry> group;
    int lineNumber = 0;
    for (std::string line; std::getline(lines, line);) {
        Entry row{.place = file + ":" + std::to_string(++lineNumber)};
        std::istringstream words(line);
        for (std::string word; words >> word;) {
            row.words.push_back(word);
        }
        // The slashes must stand as a word of their own. A comment between rows ends the group
        // too, and the next row would be read as names.
        if (row.words.empty() || row.words.front() == "//") {
            AddGroup(group);
            group.clear();
        } else {
            group.push_back(std::move(row));
        }
    }
    AddGroup(group);
    AddTwins(art);
    AddAccents(art);
}

/// The first line names the letters, whose rows stand below it side by side.
void DrawnLetters::AddGroup(const std::vector<Entry>& lines) {
    if (lines.empty()) {
        return;
    }
    const Entry& names = lines.front();
    std::vector<const Entry*> rows;
    std::optional<int> rowsAbove;
    for (const Entry& line : std::span(lines).subspan(1)) {
        // The baseline lies below the rows gathered so far. The line of names is skipped by this
        // loop, so a letter "_" can still be named there.
        if (line.words == std::vector<std::string>{std::string(kBaseline)}) {
            rowsAbove = static_cast<int>(rows.size());
        } else if (line.WordCount() != names.WordCount()) {
            line.Fail("this row has " + std::to_string(line.WordCount()) + " letters, and the first line names " +
                      std::to_string(names.WordCount()));
        } else {
            rows.push_back(&line);
        }
    }
    if (rows.empty()) {
        names.Fail("these letters have no rows");
    }
    for (int letter = 0; letter < names.WordCount(); ++letter) {
        Drawing drawing = ReadDrawing(rows, letter, rowsAbove.value_or(static_cast<int>(rows.size())));
        // The map holds the letters of all groups, so a repeat in a later group is caught as well.
        if (!drawings_.emplace(names.Word(letter), std::move(drawing)).second) {
            names.Fail("'" + names.Word(letter) + "' is drawn twice");
        }
    }
}

// Cuts one letter out of the rows and trims the clear rows above and below its ink, but no
// columns. With nine rows, the baseline after the seventh and ink in rows 2 to 8, top is 2 and
// bottom 9: the drawing is 7 high with an ascent of 5, so 2 rows hang below the baseline.
DrawnLetters::Drawing DrawnLetters::ReadDrawing(const std::vector<const Entry*>& rows, int letter, int rowsAbove) {
    const int width = static_cast<int>(rows.front()->Word(letter).size());
    Drawing drawing{.dots = Canvas(width, static_cast<int>(rows.size()))};
    int top = -1;
    int bottom = 0;
    for (int y = 0; y < drawing.dots.height(); ++y) {
        const Entry& line = *rows[static_cast<std::size_t>(y)];
        const std::string& dots = line.Word(letter);
        if (static_cast<int>(dots.size()) != width || dots.find_first_not_of(".#+") != std::string::npos) {
            line.Fail("'" + dots + "' does not continue a letter " + std::to_string(width) + " dots wide");
        }
        for (int x = 0; x < width; ++x) {
            drawing.dots.Set(x, y, dots[static_cast<std::size_t>(x)] == '.' ? kClear : kWhite);
        }
        // One such dot in any row marks the whole side. Further in, it is plain ink.
        drawing.overhangsLeft |= dots.front() == kOverhangingDot;
        drawing.overhangsRight |= dots.back() == kOverhangingDot;
        if (dots.find_first_not_of('.') != std::string::npos) {
            top = top < 0 ? y : top;
            bottom = y + 1;
        }
    }
    drawing.dots = drawing.dots.Cropped(0, top, width, bottom - top);
    drawing.ascent = rowsAbove - top;
    return drawing;
}

const DrawnLetters::Drawing& DrawnLetters::DrawingOf(std::string_view name, const Entry& user) const {
    const auto found = drawings_.find(name);
    if (found == drawings_.end()) {
        user.Fail("'" + std::string(name) + "' is not drawn");
    }
    return found->second;
}

void DrawnLetters::AddTwins(const ArtBook& art) {
    for (const Entry& line : art.Catalogue("twins")) {
        for (const std::string& word : line.words) {
            const auto [letter, twin] = PairIn(word, line);
            // Stored at once, so a later pair can name this letter as its twin.
            drawings_.emplace(letter, DrawingOf(twin, line));
        }
    }
}

/// A mark drawn above the baseline goes above the letter, with a clear row between; one below it stays there.
DrawnLetters::Drawing DrawnLetters::WithMark(const Drawing& bare, const Drawing& mark, bool atRight) {
    // How high a mark was drawn counts only as above or below. A mark 2 rows high over a letter
    // with ascent 7 gets 7 + 1 + 2 = 10: it fills rows 0 and 1, row 2 stays clear and the letter
    // starts at row 3.
    const int markAscent = mark.ascent > 0 ? bare.ascent + 1 + mark.dots.height() : mark.ascent;
    const int ascent = std::max(bare.ascent, markAscent);
    const int descent = std::max(bare.dots.height() - bare.ascent, mark.dots.height() - markAscent);
    const int width = std::max(bare.dots.width(), mark.dots.width());
    const int room = width - mark.dots.width();
    Drawing whole{Canvas(width, ascent + descent), ascent, bare.overhangsLeft, bare.overhangsRight};
    whole.dots.Draw(bare.dots, (width - bare.dots.width()) / 2, ascent - bare.ascent);
    whole.dots.Draw(mark.dots, atRight ? room : room / 2, ascent - markAscent);
    return whole;
}

void DrawnLetters::AddAccents(const ArtBook& art) {
    for (const Entry& line : art.Catalogue("accents")) {
        // This reference outlives the insertions below, because a std::map does not move its
        // entries.
        const Drawing& mark = DrawingOf(line.name, line);
        for (const std::string& word : line.words) {
            const auto [letter, bare] = PairIn(word, line);
            // Whatever is drawn with its accent stays so.
            drawings_.emplace(letter, WithMark(DrawingOf(bare, line), mark, line.Text("side") == "right"));
        }
    }
}

std::optional<Letter> DrawnLetters::Render(char16_t character) const {
    const auto found = drawings_.find(utf8::utf16to8(std::u16string(1, character)));
    if (found == drawings_.end()) {
        return std::nullopt;
    }
    const Drawing& drawing = found->second;
    // A drawing 6 dots wide that overhangs on both sides starts at -1 and advances by 4, so its
    // outer columns fall outside its own room.
    return Letter{.picture = drawing.dots,
                  .left = drawing.overhangsLeft ? -1 : 0,
                  .ascent = drawing.ascent,
                  .advance = static_cast<float>(drawing.dots.width() - drawing.overhangsLeft - drawing.overhangsRight)};
}

} // namespace sod::bake
