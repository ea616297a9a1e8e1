/*
 * Chooses the letters and scale for a text, decodes its characters and passes bracketed tags to
 * their handlers. For a font in dots, Lettering first settles on a height that the font was drawn
 * in or a multiple of it, then on the size and the whole number of screen pixels to a dot that
 * come nearest. WalkText uses the resulting line spacing and reads through ReadCharacter, while
 * its visitors can turn to InlineTags when they meet a "[".
 */
#include "framework/graphics/TextWalk.h"

#include <utf8cpp/utf8.h>

#include "framework/graphics/PixelGrid.h"
#include "game/chat/InlineTagHandlers.h"

namespace sod {
namespace {

/// Capitals lower than this are only for where a virtual pixel is less than one of the screen.
constexpr float kLeastCapital = 8;

} // namespace

Lettering::Lettering(const SpriteFont& font, Vector2 askedScale, const PixelGrid& grid)
    : letters(&font), scale(askedScale), lineSpacing(ToFloat(font.LineSpacing)) {
    // Smooth fonts have no sizes and keep the asked scale. The scale must be above zero because
    // the choice of size takes logarithms of the wanted height.
    if (!font._sizes.empty() && askedScale.X > 0 && askedScale.Y > 0) {
        ChooseDots(font, askedScale, grid);
    }
}

/// Texts of about one size must not differ, so that each first becomes one of the sizes that the letters were drawn in,
/// or a multiple. On some screens other letters than these come nearest to that with whole pixels to a dot.
void Lettering::ChooseDots(const SpriteFont& font, Vector2 askedScale, const PixelGrid& grid) {
    const float height = NearestDrawnHeight(font._sizes, font._drawing.capital * askedScale.X);
    // The height is in virtual pixels, so the density turns it into pixels of the screen.
    const auto [size, pixelsToDot] = NearestInPixels(font._sizes, height * grid.density.Y, grid.density.Y);
    letters = size;
    dot = size->_drawing.dot;
    scale = Vector2(pixelsToDot / dot) / grid.density;
    resize = askedScale / scale;
    // Rounds a distance to whole screen pixels and returns it in texels. With 3 pixels to a dot of
    // 2 texels, 15 texels are 22.5 pixels, which round to 23, or about 15.33 texels.
    const auto inWholePixels = [&](float texels) { return std::round(texels * pixelsToDot / dot) * dot / pixelsToDot; };
    lineSpacing = inWholePixels(ToFloat(font.LineSpacing) * resize.Y);
    drop = inWholePixels(font._drawing.middle * resize.Y - size->_drawing.middle);
}

// Tries the whole multiples on either side of the wanted height, for each size drawn large enough,
// and keeps the cheapest. The logarithm weighs ratios, not differences. For 25 wanted, a capital
// of 12 doubled gives 24 at a cost of about 0.10, while one of 10 tripled gives 30 at about 0.27,
// so 24 wins. If no size is large enough, the wanted height comes back unchanged.
float Lettering::NearestDrawnHeight(Sizes sizes, float wanted) {
    constexpr float kCostOfEnlargement = 0.03f;
    float least = std::numeric_limits<float>::max();
    float nearest = wanted;
    for (const SpriteFont* size : sizes) {
        const float drawn = size->_drawing.capital;
        if (drawn < kLeastCapital) {
            continue;
        }
        const float fitting = Max(wanted / drawn, 1.0f);
        for (const float times : {std::floor(fitting), std::ceil(fitting)}) {
            const float height = drawn * times;
            const float cost = Abs(std::log(height / wanted)) + kCostOfEnlargement * times;
            if (cost < least) {
                least = cost;
                nearest = height;
            }
        }
    }
    return nearest;
}

std::pair<const SpriteFont*, float> Lettering::NearestInPixels(Sizes sizes, float wanted, float density) {
    // Too large does more harm than too small, and letters look best as large as they were drawn.
    constexpr float kCostOfExcess = 1.3f;
    constexpr float kCostOfEnlargement = 0.25f;
    float least = std::numeric_limits<float>::max();
    std::pair<const SpriteFont*, float> nearest;
    for (const SpriteFont* size : sizes) {
        const auto& [dot, capital, middle] = size->_drawing;
        if (capital < kLeastCapital && density >= 1) {
            continue;
        }
        // The pixels to a dot that would hit the height exactly, but no fewer than one pixel to a
        // texel. A capital of 14 texels in dots of 2 for 24 wanted pixels gives 3.43, so 3 (21
        // pixels) and 4 (28 pixels) are compared; at density 1 they cost about 0.23 and 0.37, and
        // 3 wins.
        const float fitting = Max(wanted * dot / capital, dot);
        for (const float pixelsToDot : {std::floor(fitting), std::ceil(fitting)}) {
            const float excess = std::log(capital / dot * pixelsToDot / wanted);
            const float cost = Max(excess * kCostOfExcess, -excess) +
                               kCostOfEnlargement * Abs(std::log(pixelsToDot / (dot * density)));
            if (cost < least) {
                least = cost;
                nearest = {size, pixelsToDot};
            }
        }
    }
    return nearest;
}

// The index must lie inside the text. ASCII bytes skip the decoder; longer sequences move the
// index by their whole length.
char32_t ReadCharacter(std::string_view text, int& index) {
    const auto lead = static_cast<unsigned char>(text[index]);
    if (lead < 0x80) {
        index++;
        return lead;
    }
    try {
        const char* cursor = text.data() + index;
        const char32_t character = utf8::next(cursor, text.data() + text.size());
        index = static_cast<int>(cursor - text.data());
        return character;
    } catch (const utf8::exception&) {
        // Skips just the one bad byte, so a walk always moves on and can pick up at the next valid
        // character.
        index++;
        return U'\uFFFD';
    }
}

bool InlineTags::Measure(const SpriteFont& font, float scale, std::string_view text, int offset, int& endOffset,
                         Vector2& size) {
    // The first handler that accepts the tag ends the search. Print must try them in the same
    // order, or a tag could be measured by one handler and drawn by another.
    return ControlsAxisTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsButtonTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsTouchTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsTouchAxisHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsButtonTagHandler::MeasureInlineMapping(text, offset, endOffset, size) ||
           ControlsKeyboardTagHandler::MeasureInlineMapping(font, scale, text, offset, endOffset, size) ||
           ItemTagHandler::MeasureInline(text, offset, endOffset, size);
}

bool InlineTags::Print(SpriteBatch& batch, const SpriteFont& font, Vector2 position, Color color, float scale,
                       std::string_view text, int offset, int& endOffset, Vector2& size) {
    // Covers the handlers that share one parameter list; the keyboard mapping also needs the font
    // and is called directly.
    const auto prints = [&](auto handler) {
        return handler(batch, position, color, scale, text, offset, endOffset, size);
    };
    return prints(ControlsAxisTagHandler::PrintInline) || prints(ControlsButtonTagHandler::PrintInline) ||
           prints(ControlsTouchTagHandler::PrintInline) || prints(ControlsTouchAxisHandler::PrintInline) ||
           prints(ControlsButtonTagHandler::PrintInlineMapping) ||
           ControlsKeyboardTagHandler::PrintInlineMapping(batch, font, position, color, scale, text, offset, endOffset,
                                                          size) ||
           prints(ItemTagHandler::PrintInline);
}

} // namespace sod
