/*
 * Draws outlined or shadowed text, with the dark copies first and the coloured text over them. The
 * two functions that return a size cut the text to its limit before they measure it, so anchors
 * and result both refer to the part that is shown.
 */
#include "render/effects/DrawText.h"

#include "base/core/Utf16.h"
#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "game/chat/ChatManager.h"

namespace sod::Utils {
namespace {

std::string Displayed(std::string_view text, int maxCharacters) {
    // A limit of -1 shows everything and 0 shows nothing. The string's own substr would count
    // bytes.
    return maxCharacters == -1 ? std::string(text) : Utf16Substring(text, 0, maxCharacters);
}

} // namespace

void DrawBorderStringFourWay(SpriteBatch& sb, FontRef font, std::string_view text, float x, float y, Color textColor,
                             Color borderColor, Vector2 origin, float scale) {
    // The offsets are divided by the scale because drawing multiplies them by it again: at scale
    // 2, half a unit is one pixel.
    sb.DrawString(font, text, {x, y}, borderColor, 0, origin, Vector2(scale), ChatManager::Outline(1 / scale));
    sb.DrawString(font, text, {x, y}, textColor, 0, origin, scale);
}

Vector2 DrawBorderString(SpriteBatch& sb, std::string_view text, Vector2 pos, Color color, float scale, float anchorx,
                         float anchory, int maxCharactersDisplayed) {
    constexpr float kShadowSpread = 1.5f;
    const FontRef font = FontAssets::MouseText.Value();
    const std::string shown = Displayed(text, maxCharactersDisplayed);
    const Vector2 size = font->MeasureString(shown, scale);
    // A size of 100 by 20 with both anchors at 0.5 puts the corner 50 left of and 10 above the
    // position.
    ChatManager::DrawColorCodedStringWithShadow(sb, font, shown, pos - Vector2(anchorx, anchory) * size, color, 0,
                                                Vector2::Zero, Vector2(scale), -1, kShadowSpread);
    return size;
}

Vector2 DrawBorderStringBig(SpriteBatch& sb, std::string_view text, Vector2 pos, Color color, float scale,
                            float anchorx, float anchory, int maxCharactersDisplayed) {
    const FontRef font = FontAssets::MouseText.Value();
    const std::string shown = Displayed(text, maxCharactersDisplayed);
    const Vector2 size = font->MeasureString(shown, scale);
    const Vector2 corner = pos - Vector2(anchorx, anchory) * size;
    std::array<Vector2, 9> offsets;
    for (int i = 0; i < std::ssize(offsets); i++) {
        // Walks a 3 by 3 grid row by row: 0 gives (-1, -1), 5 gives (1, 0) and 8 gives (1, 1).
        offsets[i] = Vector2(i % 3 - 1, i / 3 - 1) / scale;
    }
    sb.DrawString(font, shown, corner, Color::Black, 0, {}, Vector2(scale), offsets);
    sb.DrawString(font, shown, corner, color, 0, {}, scale);
    return size;
}

} // namespace sod::Utils
