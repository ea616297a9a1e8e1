/*
 * Fetches single letters from a bitmap font whose glyphs are numbered by a Japanese character set
 * and not by Unicode. The constructor opens the converter and the font; Render turns a character
 * into the font's number, has FreeType load that glyph and unpacks its bits into a Letter. All
 * calls on one DotFont share its converter and the face's single glyph slot, so two must not run
 * at once, although Render is const.
 */
#include "bake/fonts/DotFont.h"

#include "bake/kit/ArtBook.h"

#include <iconv.h>

#include <ft2build.h>
#include FT_FREETYPE_H

namespace sod::bake {
namespace {

/// Before a character of the half-width set.
constexpr unsigned char kHalfWidthShift = 0x8E;
constexpr unsigned kHighBit = 0x80;
const iconv_t kNoConverter = reinterpret_cast<iconv_t>(-1);

} // namespace

struct DotFont::Handles {
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    iconv_t toJapanese = iconv_open("EUC-JP", "UTF-16LE");

    ~Handles() {
        // Frees the face too, as it belongs to the library. This also runs when DotFont's
        // constructor throws, since handles_ is complete by then.
        FT_Done_FreeType(library);
        if (toJapanese != kNoConverter) {
            iconv_close(toJapanese);
        }
    }

    /// The character's number in the national set that the font's letters are filed under, or 0.
    unsigned NumberOf(char16_t character) const {
        std::array<unsigned char, 4> code{};
        char* source = reinterpret_cast<char*>(&character);
        char* target = reinterpret_cast<char*>(code.data());
        std::size_t sourceSize = sizeof character;
        std::size_t targetSize = code.size();
        // Exactly two bytes must come out: ASCII gives one and the supplementary kanji give three,
        // so both count as missing.
        if (iconv(toJapanese, &source, &sourceSize, &target, &targetSize) != 0 || targetSize != code.size() - 2) {
            return 0;
        }
        // "あ" becomes A4 A2 and so 0x2422; the half-width "ｱ" becomes 8E B1 and so 0xB1.
        return code[0] == kHalfWidthShift ? code[1] : (code[0] - kHighBit) << 8 | (code[1] - kHighBit);
    }
};

DotFont::DotFont(const std::string& name) : handles_(std::make_unique<Handles>()) {
    if (handles_->toJapanese == kNoConverter) {
        throw BakeError("this system cannot convert text to EUC-JP, by which Japanese fonts in dots are filed");
    }
    const std::string path = SOD_DOT_FONT_FOLDER "/" + name + ".pcf.gz";
    // The first charmap is chosen by hand, because FreeType selects one by itself only if it is
    // Unicode.
    if (FT_Init_FreeType(&handles_->library) != 0 ||
        FT_New_Face(handles_->library, path.c_str(), 0, &handles_->face) != 0 ||
        FT_Select_Size(handles_->face, 0) != 0 || FT_Set_Charmap(handles_->face, handles_->face->charmaps[0]) != 0) {
        throw BakeError(path + ": the font cannot be opened; scripts/setup installs it");
    }
}

DotFont::~DotFont() = default;

std::optional<Letter> DotFont::Render(char16_t character) const {
    const FT_Face face = handles_->face;
    const unsigned number = handles_->NumberOf(character);
    const FT_UInt index = number == 0 ? 0 : FT_Get_Char_Index(face, number);
    if (index == 0 || FT_Load_Glyph(face, index, FT_LOAD_DEFAULT) != 0) {
        return std::nullopt;
    }
    const FT_GlyphSlot glyph = face->glyph;
    const FT_Bitmap& bitmap = glyph->bitmap;
    const auto dot = [&bitmap](int x, int y) {
        // Eight dots share a byte, the leftmost in its highest bit: x = 10 is bit 5 of the row's
        // second byte.
        return (bitmap.buffer[y * bitmap.pitch + x / 8] >> (7 - x % 8) & 1) != 0 ? kWhite : kClear;
    };
    return Letter{.picture = Painted(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), dot),
                  .left = glyph->bitmap_left,
                  .ascent = glyph->bitmap_top,
                  .advance = static_cast<float>(glyph->advance.x) / 64};
}

} // namespace sod::bake
