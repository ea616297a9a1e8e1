// The bitmap fonts: a description of the glyphs and the pages that hold them.
#include "bake/kit/Disk.h"
#include "bake/kit/Family.h"
#include "bake/kit/Packing.h"
#include "bake/kit/Typeface.h"

#include <cmath>
#include <set>
#include <utf8.h>

namespace sod::bake {
namespace {

/// The game takes the pages of some fonts to be of this size without looking.
constexpr int kPageSize = 1024;
constexpr char16_t kDefaultCharacter = u'?';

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
        return kBlack.WithAlpha(static_cast<int>(coverage) * strength / 100);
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

/// Each character comes from the first typeface that has it.
std::vector<Glyph> RenderGlyphs(const ArtBook& art, const Entry& font, const CharacterSet& characters) {
    std::vector<std::unique_ptr<Typeface>> typefaces;
    for (const Entry& face : art.Catalogue("typefaces")) {
        const int size = font.Number("size", 0) * face.Number("percent", 100) / 100;
        typefaces.push_back(std::make_unique<Typeface>(face.name, size, font.Number("bold", 0) + face.Number("bold", 0),
                                                       face.Number("tight", 0)));
    }
    std::vector<Glyph> glyphs;
    for (const char16_t character : characters) {
        for (const std::unique_ptr<Typeface>& typeface : typefaces) {
            if (const std::optional<Letter> letter = typeface->Render(character)) {
                glyphs.push_back({character, WithRim(*letter, font.Number("rim", 1), font.Number("shade", 100))});
                break;
            }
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
    const float widening = glyph.character == u' ' ? static_cast<float>(font.Number("space", 0)) : 0.0f;
    for (const float advance : {0.0f, letter.advance + widening, 0.0f}) {
        Append(bytes, advance);
    }
    Append(bytes, static_cast<std::uint8_t>(placement.page));
}

void BakeFont(Tray& tray, const Entry& font, std::vector<CharacterSet> sets) {
    if (font.Text("rare") == "no") {
        sets.pop_back();
    }
    std::string glyphList;
    std::int32_t glyphCount = 0;
    int pageCount = 0;
    const std::string path = "Fonts/" + font.name;
    for (const CharacterSet& characters : sets) {
        const std::vector<Glyph> glyphs = RenderGlyphs(tray.art(), font, characters);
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
    Append(description, static_cast<float>(font.Number("spacing", 0)));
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
