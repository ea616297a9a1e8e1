// The bitmap fonts: a description of the glyphs and the pages that hold them.
#include "bake/fonts/DrawnLetters.h"
#include "bake/kit/Disk.h"
#include "bake/kit/Family.h"
#include "bake/kit/Packing.h"
#include "bake/kit/Typeface.h"

#include <cmath>
#include <set>
#include <sstream>
#include <utf8.h>

namespace sod::bake {
namespace {

/// The game takes the pages of some fonts to be of this size without looking.
constexpr int kPageSize = 1024;
constexpr char16_t kDefaultCharacter = u'?';
constexpr char16_t kNoBreakSpace = u'\u00A0';
constexpr char16_t kSoftHyphen = u'\u00AD';

struct Glyph {
    char16_t character = 0;
    Letter letter;
};

/// The letter over a dark rim `radius` pixels wide, in a picture grown to hold the rim and a clear border.
Letter WithRim(const Letter& plain, int radius, int strength) {
    const int margin = radius + 1;
    const auto rim = [&](int x, int y) {
        float coverage = 0;
        for (int down = -margin; down <= margin; ++down) {
            for (int across = -margin; across <= margin; ++across) {
                const float reach =
                    static_cast<float>(margin) - std::sqrt(static_cast<float>(across * across + down * down));
                const float alpha = plain.picture.At(x - margin + across, y - margin + down).a;
                coverage = std::max(coverage, alpha * std::clamp(reach, 0.0f, 1.0f));
            }
        }
        return kInk.WithAlpha(static_cast<int>(coverage) * strength / 100);
    };
    Letter rimmed{Painted(plain.picture.width() + 2 * margin, plain.picture.height() + 2 * margin, rim),
                  plain.left - margin, plain.ascent + margin, plain.advance};
    rimmed.picture.Draw(plain.picture, margin, margin);
    return rimmed;
}

/// Characters that share pages: the game loads a page when it first draws one of them.
using CharacterSet = std::set<char16_t>;

constexpr const char* kJapaneseTexts = "assets/text/ja-JP";

void AddRanges(CharacterSet& characters, const std::vector<Entry>& ranges) {
    for (const Entry& range : ranges) {
        for (int code = range.ToNumber(range.Word(0)); code <= range.ToNumber(range.Word(1)); ++code) {
            characters.insert(static_cast<char16_t>(code));
        }
    }
}

void AddLetters(CharacterSet& characters, const std::string& text) {
    for (const char16_t letter : utf8::utf8to16(text)) {
        if (letter > 127) {
            characters.insert(letter);
        }
    }
}

/// The letters of Europe, then those of the Japanese texts, then those that only players write.
std::vector<CharacterSet> CharacterSets(const Tray& tray) {
    std::vector<CharacterSet> sets(3);
    AddRanges(sets[0], tray.art().Catalogue("characters"));
    AddRanges(sets[1], tray.art().Catalogue("kana"));
    for (const std::string& table : tray.List(kJapaneseTexts)) {
        AddLetters(sets[1], tray.Read(table));
    }
    for (const Entry& line : tray.art().Catalogue("kanji")) {
        AddLetters(sets[2], line.name);
    }
    for (std::size_t later = 1; later < sets.size(); ++later) {
        for (std::size_t earlier = 0; earlier < later; ++earlier) {
            std::erase_if(sets[later], [&](char16_t letter) { return sets[earlier].contains(letter); });
        }
    }
    return sets;
}

/// Several times as large, with the steps of its curves and slants filled to a slope. Square corners stay square: they
/// tell a D from an O.
Canvas Magnified(const Canvas& dots, int times) {
    return Painted(dots.width() * times, dots.height() * times, [&](int x, int y) {
        const int column = x / times;
        const int row = y / times;
        const auto isInStep = [&](int across, int down) {
            return dots.Filled(column + across, row) && dots.Filled(column, row + down) &&
                   !dots.Filled(column - across, row) && !dots.Filled(column, row - down);
        };
        // How far it is from here to the sides of this dot.
        const int left = x % times;
        const int top = y % times;
        const int right = times - 1 - left;
        const int bottom = times - 1 - top;
        const int slope = times - 1;
        const bool isFilled = dots.Filled(column, row) || (left + top < slope && isInStep(-1, -1)) ||
                              (right + top < slope && isInStep(1, -1)) || (left + bottom < slope && isInStep(-1, 1)) ||
                              (right + bottom < slope && isInStep(1, 1));
        return isFilled ? kWhite : kClear;
    });
}

Letter Magnified(const Letter& letter, int times) {
    return {Magnified(letter.picture, times), letter.left * times, letter.ascent * times,
            letter.advance * static_cast<float>(times)};
}

Letter Enlarged(const Letter& letter, int factor) {
    return {letter.picture.Scaled(factor), letter.left * factor, letter.ascent * factor,
            letter.advance * static_cast<float>(factor)};
}

/// Half as large again. Of two neighbouring dots one becomes two, so that strokes of two are three wherever they lie.
Letter HalfAgain(const Letter& letter) {
    const auto grown = [](int dots) { return dots * 3 / 2; };
    const auto dotAt = [](int place) { return (place * 2 + 1) / 3; };
    const int ascent = grown(letter.ascent);
    const int descent = grown(letter.picture.height() - letter.ascent);
    // Rows count from the baseline, so that all letters grow alike.
    const auto rowAt = [&](int y) {
        return y < ascent ? letter.ascent - 1 - dotAt(ascent - 1 - y) : letter.ascent + dotAt(y - ascent);
    };
    const auto dot = [&](int x, int y) { return letter.picture.Filled(dotAt(x), rowAt(y)) ? kWhite : kClear; };
    return {Painted(grown(letter.picture.width()), ascent + descent, dot), grown(letter.left), ascent,
            static_cast<float>(grown(static_cast<int>(letter.advance)))};
}

/// Every upright stroke one dot wider.
Letter Emboldened(const Letter& letter) {
    Letter bold{Canvas(letter.picture.width() + 1, letter.picture.height()), letter.left, letter.ascent,
                letter.advance + 1};
    bold.picture.Draw(letter.picture, 0, 0);
    bold.picture.Draw(letter.picture, 1, 0);
    return bold;
}

/// A smooth letter with edges nearly as hard as those of the drawn ones.
Letter Sharpened(Letter letter) {
    constexpr int kClearBelow = 50;
    constexpr int kFullFrom = 190;
    const auto sharp = [&smooth = letter.picture](int x, int y) {
        const int coverage = (smooth.At(x, y).a - kClearBelow) * 255 / (kFullFrom - kClearBelow);
        return kWhite.WithAlpha(std::clamp(coverage, 0, 255));
    };
    letter.picture = Painted(letter.picture.width(), letter.picture.height(), sharp);
    return letter;
}

/// Where the letters of one font come from.
class LetterCase {
public:
    LetterCase(const Tray& tray, const Entry& font) : font_(font) {
        for (const std::string& name : NamesIn(font.Text("letters"))) {
            const std::string file = "assets/art/fonts/" + name + ".letters";
            drawn_.emplace_back(tray.Read(file), file, tray.art());
        }
        for (const Entry& face : tray.art().Catalogue("typefaces")) {
            const int boldness = font.Number("bold", 0);
            typefaces_.push_back(std::make_unique<Typeface>(face.name, font.Number("size", 0), boldness, boldness));
        }
    }

    /// The letter as it will stand in the font, from the first source that has it.
    std::optional<Letter> Take(char16_t character) const {
        const int dot = font_.Number("dot", 1);
        if (const std::optional<Letter> dots = TakeDots(character)) {
            return Enlarged(WithRim(*dots, font_.Number("rim", 1), font_.Number("shade", 100)), dot);
        }
        for (const std::unique_ptr<Typeface>& typeface : typefaces_) {
            if (const std::optional<Letter> letter = typeface->Render(character)) {
                return WithRim(Sharpened(*letter), font_.Number("rim", 1) * dot, font_.Number("shade", 100));
            }
        }
        return std::nullopt;
    }

private:
    /// Those in a list that is parted by commas.
    static std::vector<std::string> NamesIn(const std::string& list) {
        std::vector<std::string> names;
        std::istringstream rest(list);
        for (std::string name; std::getline(rest, name, ',');) {
            names.push_back(name);
        }
        return names;
    }

    std::optional<Letter> TakeDots(char16_t character) const {
        if (character == u' ' || character == kNoBreakSpace) {
            return Letter{.advance = static_cast<float>(font_.Number("space", 0))};
        }
        for (const DrawnLetters& letters : drawn_) {
            if (std::optional<Letter> letter = letters.Render(character == kSoftHyphen ? u'-' : character)) {
                letter->advance += static_cast<float>(font_.Number("gap", 1));
                return Cut(std::move(*letter));
            }
        }
        return std::nullopt;
    }

    Letter Cut(Letter letter) const {
        for (const std::string& step : NamesIn(font_.Text("cut"))) {
            if (step == "bold") {
                letter = Emboldened(letter);
            } else if (step == "half") {
                letter = HalfAgain(letter);
            } else if (step == "double") {
                letter = Magnified(letter, 2);
            } else if (step == "triple") {
                letter = Magnified(letter, 3);
            } else {
                font_.Fail("'" + step + "' is no way to cut a letter");
            }
        }
        return letter;
    }

    const Entry& font_;
    std::vector<DrawnLetters> drawn_;
    std::vector<std::unique_ptr<Typeface>> typefaces_;
};

std::vector<Glyph> TakeGlyphs(const LetterCase& letters, const CharacterSet& characters) {
    std::vector<Glyph> glyphs;
    for (const char16_t character : characters) {
        if (std::optional<Letter> letter = letters.Take(character)) {
            glyphs.push_back({character, std::move(*letter)});
        }
    }
    return glyphs;
}

/// The rim may overlap a neighbour's, so it is hung off the cropping and takes no room on the line.
void AppendGlyph(std::string& bytes, const Glyph& glyph, Placement placement, const Entry& font) {
    const Letter& letter = glyph.letter;
    for (const std::int32_t value :
         {placement.corner.x, placement.corner.y, letter.picture.width(), letter.picture.height(), letter.left,
          font.Number("baseline", 0) - letter.ascent, static_cast<int>(letter.advance), font.Number("line", 0)}) {
        Append(bytes, value);
    }
    Append(bytes, glyph.character);
    for (const float advance : {0.0f, letter.advance, 0.0f}) {
        Append(bytes, advance);
    }
    Append(bytes, static_cast<std::uint8_t>(placement.page));
}

void BakeFont(Tray& tray, const Entry& font, std::vector<CharacterSet> sets) {
    if (font.Text("rare") == "no") {
        sets.pop_back();
    }
    const LetterCase letters(tray, font);
    std::string glyphList;
    std::int32_t glyphCount = 0;
    int pageCount = 0;
    const std::string path = "Fonts/" + font.name;
    for (const CharacterSet& characters : sets) {
        const std::vector<Glyph> glyphs = TakeGlyphs(letters, characters);
        std::vector<const Canvas*> pictures;
        for (const Glyph& glyph : glyphs) {
            pictures.push_back(&glyph.letter.picture);
        }
        Packing packing = Pack(pictures, kPageSize);
        for (std::size_t i = 0; i < glyphs.size(); ++i) {
            packing.placements[i].page += pageCount;
            AppendGlyph(glyphList, glyphs[i], packing.placements[i], font);
        }
        glyphCount += static_cast<std::int32_t>(glyphs.size());
        for (const Canvas& page : packing.pages) {
            tray.AddFile(Numbered(path + "_", ++pageCount) + ".png",
                         EncodePng(page.Cropped(0, 0, kPageSize, kPageSize)));
        }
    }

    std::string description;
    Append(description, static_cast<std::uint8_t>(pageCount));
    Append(description, glyphCount);
    description += glyphList;
    Append(description, std::int32_t{font.Number("line", 0)});
    Append(description, 0.0f);
    Append(description, true);
    Append(description, kDefaultCharacter);
    tray.AddFile(path + ".bytes", description);
}

void BakeFonts(Tray& tray) {
    const std::vector<CharacterSet> sets = CharacterSets(tray);
    for (const Entry& font : tray.art().Catalogue("fonts")) {
        BakeFont(tray, font, sets);
    }
}

const FamilyRegistration kFonts{{.name = "fonts", .bake = BakeFonts, .inputs = {kJapaneseTexts}}};

} // namespace
} // namespace sod::bake
