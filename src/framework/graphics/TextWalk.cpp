#include "framework/graphics/TextWalk.h"

#include <utf8cpp/utf8.h>

#include "game/chat/InlineTagHandlers.h"

namespace sod {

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
        index++;
        return U'\uFFFD';
    }
}

bool InlineTags::Measure(const SpriteFont& font, std::string_view text, int offset, int& endOffset, Vector2& size) {
    return ControlsAxisTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsButtonTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsTouchTagHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsTouchAxisHandler::MeasureInline(text, offset, endOffset, size) ||
           ControlsButtonTagHandler::MeasureInlineMapping(text, offset, endOffset, size) ||
           ControlsKeyboardTagHandler::MeasureInlineMapping(font, text, offset, endOffset, size) ||
           ItemTagHandler::MeasureInline(text, offset, endOffset, size);
}

bool InlineTags::Print(SpriteBatch& batch, const SpriteFont& font, Vector2 position, Color color, float scale,
                       std::string_view text, int offset, int& endOffset, Vector2& size) {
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
