/*
 * Breaks a message so that no word is wider than its panel, measures the result and draws the
 * panel at the height this asks for. Fit does the breaking and measuring for both the drawing and
 * the growth query, so the two agree for the same layout and message. The caller's layout is
 * copied before its height changes.
 */
#include "interface/menus/NoticeText.h"

#include "base/core/Utf16.h"
#include "framework/graphics/SpriteFont.h"
#include "game/chat/ChatManager.h"
#include "interface/widgets/GUIStringButton.h"

namespace sod {
namespace {

/// Breaks a word that is too wide behind its last slash that fits, or else where the room ends.
std::string BreakLongWords(const SpriteFont& font, std::string_view text, float room) {
    std::string broken;
    std::string word;
    for (const char32_t letter : ToUtf32(text)) {
        const std::string next = ToUtf8(std::u32string(1, letter));
        if (letter == U' ' || letter == U'\n') {
            broken += std::exchange(word, {}) + next;
            continue;
        }
        if (font.MeasureString(word + next).X > room) {
            const std::size_t slash = word.rfind('/');
            // A slash at the very start is no break, as it would leave a line with nothing but
            // "/". If "/saves/wor" has no room for an "l", "/saves/" ends the line and "wor"
            // begins the next.
            const std::size_t end = slash == std::string::npos || slash == 0 ? word.size() : slash + 1;
            broken += word.substr(0, end) + '\n';
            word.erase(0, end);
        }
        word += next;
    }
    return broken + word;
}

/// The message as it is drawn, and the height that its panel needs.
std::pair<std::string, float> Fit(const StringButton_Layout& layout, std::string_view message) {
    const float margin = 2.0f * ToFloat(layout.TextInset);
    const float room = layout.Size.X * layout.Scale - margin;
    // The font measures unscaled text, so the room is divided by the scale: 180 pixels at scale
    // 0.5 hold 360 units.
    std::string text = BreakLongWords(layout.GetFont(), message, room / layout.Scale);
    const Vector2 size = ChatManager::GetStringSize(layout.GetFont(), text, Vector2(layout.Scale), room);
    // Back in unscaled units, and never lower than the layout's own panel, so a short message
    // gives a growth of 0.
    return {std::move(text), Max(layout.Size.Y, (size.Y + margin) / layout.Scale)};
}

} // namespace

float NoticeGrowth(const StringButton_Layout& layout, std::string_view message) {
    return (Fit(layout, message).second - layout.Size.Y) * layout.Scale;
}

void DrawNoticeText(const StringButton_Layout& layout, std::string_view message, float& scale) {
    StringButton_Layout panel = layout;
    const auto [text, height] = Fit(layout, message);
    panel.Size.Y = height;
    GUIStringButton::DrawButton(panel, text, scale);
}

} // namespace sod
