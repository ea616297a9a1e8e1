#include "bake/kit/Typeface.h"

#include "bake/kit/ArtBook.h"

#include <cmath>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace sod::bake {

struct Typeface::Handles {
    FT_Library library = nullptr;
    FT_Face face = nullptr;

    /// Closing the library closes its faces.
    ~Handles() { FT_Done_FreeType(library); }
};

Typeface::Typeface(const std::string& file, int pixelSize, int boldness, int tightness)
    : handles_(std::make_unique<Handles>()), boldness_(boldness), tightness_(tightness) {
    const std::string path = std::string(SOD_FONT_FOLDER "/") + file;
    if (FT_Init_FreeType(&handles_->library) != 0 ||
        FT_New_Face(handles_->library, path.c_str(), 0, &handles_->face) != 0 ||
        FT_Set_Pixel_Sizes(handles_->face, 0, static_cast<FT_UInt>(pixelSize)) != 0) {
        throw BakeError(path + ": the font cannot be opened; scripts/setup installs it");
    }
}

Typeface::~Typeface() = default;

std::optional<Letter> Typeface::Render(char32_t character) const {
    const FT_Face face = handles_->face;
    const FT_UInt index = FT_Get_Char_Index(face, character);
    if (index == 0 || FT_Load_Glyph(face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) {
        return std::nullopt;
    }
    const FT_GlyphSlot glyph = face->glyph;
    FT_Outline_EmboldenXY(&glyph->outline, boldness_, 0);
    if (FT_Render_Glyph(glyph, FT_RENDER_MODE_NORMAL) != 0) {
        return std::nullopt;
    }
    const FT_Bitmap& bitmap = glyph->bitmap;
    const auto coverage = [&bitmap](int x, int y) { return kWhite.WithAlpha(bitmap.buffer[y * bitmap.pitch + x]); };
    return Letter{.picture = Painted(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), coverage),
                  .left = glyph->bitmap_left,
                  .ascent = glyph->bitmap_top,
                  .advance = std::round(static_cast<float>(glyph->advance.x + boldness_ - tightness_) / 64)};
}

void Typeface::Write(Canvas& canvas, Spot baseline, std::string_view text, Rgba color) const {
    for (const char character : text) {
        if (const std::optional<Letter> letter = Render(static_cast<unsigned char>(character))) {
            canvas.Draw(letter->picture.Tinted(color, 100), baseline.x + letter->left, baseline.y - letter->ascent);
            baseline.x += static_cast<int>(letter->advance);
        }
    }
}

} // namespace sod::bake
