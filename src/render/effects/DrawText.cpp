#include "render/effects/DrawText.h"

#include "base/core/Utf16.h"
#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "game/chat/ChatManager.h"

namespace sod::Utils {
namespace {

std::string Displayed(std::string_view text, int maxCharacters) {
    return maxCharacters == -1 ? std::string(text) : Utf16Substring(text, 0, maxCharacters);
}

} // namespace

void DrawBorderStringFourWay(SpriteBatch& sb, FontRef font, std::string_view text, float x, float y, Color textColor,
                             Color borderColor, Vector2 origin, float scale) {
    for (const Vector2 offset : {Vector2(-1, 0), Vector2(1, 0), Vector2(0, -1), Vector2(0, 1)}) {
        sb.DrawString(font, text, Vector2(x, y) + offset, borderColor, 0, origin, scale);
    }
    sb.DrawString(font, text, {x, y}, textColor, 0, origin, scale);
}

Vector2 DrawBorderString(SpriteBatch& sb, std::string_view text, Vector2 pos, Color color, float scale, float anchorx,
                         float anchory, int maxCharactersDisplayed) {
    constexpr float kShadowSpread = 1.5f;
    const FontRef font = FontAssets::MouseText.Value();
    const std::string shown = Displayed(text, maxCharactersDisplayed);
    const Vector2 size = font->MeasureString(shown);
    ChatManager::DrawColorCodedStringWithShadow(sb, font, shown, pos, color, 0, Vector2(anchorx, anchory) * size,
                                                Vector2(scale), -1, kShadowSpread);
    return size * scale;
}

Vector2 DrawBorderStringBig(SpriteBatch& sb, std::string_view text, Vector2 pos, Color color, float scale,
                            float anchorx, float anchory, int maxCharactersDisplayed) {
    const FontRef font = FontAssets::MouseText.Value();
    const std::string shown = Displayed(text, maxCharactersDisplayed);
    const Vector2 size = font->MeasureString(shown);
    const Vector2 origin = Vector2(anchorx, anchory) * size;
    for (int x = -1; x <= 1; x++) {
        for (int y = -1; y <= 1; y++) {
            sb.DrawString(font, shown, pos + Vector2(x, y), Color::Black, 0, origin, scale);
        }
    }
    sb.DrawString(font, shown, pos, color, 0, origin, scale);
    return size * scale;
}

} // namespace sod::Utils
