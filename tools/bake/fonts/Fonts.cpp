// The bitmap fonts: a description of the glyphs and the pages that hold them.
#include "bake/kit/Disk.h"
#include "bake/kit/Family.h"
#include "bake/kit/Packing.h"
#include "bake/kit/Typeface.h"

#include <cmath>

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

/// Each character comes from the first typeface that has it.
std::vector<Glyph> RenderGlyphs(const ArtBook& art, const Entry& font) {
    std::vector<std::unique_ptr<Typeface>> typefaces;
    for (const Entry& face : art.Catalogue("typefaces")) {
        const int size = font.Number("size", 0) * face.Number("percent", 100) / 100;
        typefaces.push_back(std::make_unique<Typeface>(face.name, size, font.Number("bold", 0)));
    }
    std::vector<Glyph> glyphs;
    for (const Entry& range : art.Catalogue("characters")) {
        for (int code = range.ToNumber(range.Word(0)); code <= range.ToNumber(range.Word(1)); ++code) {
            for (const std::unique_ptr<Typeface>& typeface : typefaces) {
                if (const std::optional<Letter> letter = typeface->Render(static_cast<char32_t>(code))) {
                    glyphs.push_back({static_cast<char16_t>(code),
                                      WithRim(*letter, font.Number("rim", 1), font.Number("shade", 100))});
                    break;
                }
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

void BakeFont(Tray& tray, const Entry& font) {
    const std::vector<Glyph> glyphs = RenderGlyphs(tray.art(), font);
    std::vector<const Canvas*> pictures;
    for (const Glyph& glyph : glyphs) {
        pictures.push_back(&glyph.letter.picture);
    }
    const Packing packing = Pack(pictures, kPageSize);

    std::string description;
    Append(description, static_cast<std::uint8_t>(packing.pages.size()));
    Append(description, static_cast<std::int32_t>(glyphs.size()));
    for (std::size_t i = 0; i < glyphs.size(); ++i) {
        AppendGlyph(description, glyphs[i], packing.placements[i], font);
    }
    Append(description, std::int32_t{font.Number("line", 0)});
    Append(description, static_cast<float>(font.Number("spacing", 0)));
    Append(description, true);
    Append(description, kDefaultCharacter);

    const std::string path = "Fonts/" + font.name;
    tray.AddFile(path + ".bytes", description);
    int pageNumber = 0;
    for (const Canvas& page : packing.pages) {
        tray.AddFile(Numbered(path + "_", ++pageNumber) + ".png", EncodePng(page.Cropped(0, 0, kPageSize, kPageSize)));
    }
}

void BakeFonts(Tray& tray) {
    for (const Entry& font : tray.art().Catalogue("fonts")) {
        BakeFont(tray, font);
    }
}

const FamilyRegistration kFonts{{.name = "fonts", .bake = BakeFonts}};

} // namespace
} // namespace sod::bake
