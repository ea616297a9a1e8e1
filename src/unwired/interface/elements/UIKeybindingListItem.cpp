/*
 * Draws the rows of a key binding list: a tinted strip over the full row, then a caption, then for
 * the toggle row a switch cut out of one texture. DrawStrip and DrawCaption are shared, and both
 * brighten while the mouse is over the row. Text and switch state come from callbacks asked on
 * each draw, so a row shows its owner's current values and stores none.
 */
#include "unwired/interface/elements/UIKeybindingListItem.h"

#include "base/utils/ColorMath.h"
#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/chat/ChatManager.h"
#include "interface/elements/UIPanel.h"
#include "render/effects/DrawPanels.h"

namespace sod {
namespace {

// Used both to measure and to draw the caption, so that centring stays right.
constexpr Vector2 kTextScale{0.8f, 0.8f};

void DrawStrip(SpriteBatch& batch, const UIElement& row, Color color) {
    const CalculatedStyle area = row.GetDimensions();
    // Without the mouse the tint is scaled by 180 / 255, so a channel of 255 drops to 180.
    const Color shade = Utils::MultiplyRGB(color, Color(180, 180, 180));
    Utils::DrawSettingsPanel(batch, area.Position(), area.Width + 1, row.IsMouseHovering ? color : shade);
}

void DrawCaption(SpriteBatch& batch, const UIElement& row, std::string_view text, float left) {
    const CalculatedStyle area = row.GetDimensions();
    ChatManager::DrawColorCodedStringWithShadow(
        batch, FontAssets::ItemStack.Value(), text, Vector2(area.X + left, area.Y + 8),
        row.IsMouseHovering ? Color::White : Color::Silver, 0, Vector2::Zero, kTextScale, area.Width + 1);
}

} // namespace

void UIKeybindingSimpleListItem::DrawSelf(SpriteBatch& spriteBatch) {
    DrawStrip(spriteBatch, *this, _color);
    const std::string text = _GetTextFunction();
    // The left edge follows from the text's width: a text 100 wide in a row of 300 starts at 100.
    const float width = ChatManager::GetStringSize(FontAssets::ItemStack.Value(), text, kTextScale).X;
    DrawCaption(spriteBatch, *this, text, (GetDimensions().Width - width) / 2);
}

UIKeybindingToggleListItem::UIKeybindingToggleListItem(std::function<std::string()> getText,
                                                       std::function<bool()> getStatus, Color color)
    : _TextDisplayFunction(std::move(getText)), _IsOnFunction(std::move(getStatus)), _color(color),
      _toggleTexture(RequestInterfaceTexture("UI/Settings_Toggle")) {}

void UIKeybindingToggleListItem::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr int kGap = 2;
    DrawStrip(spriteBatch, *this, _color);
    DrawCaption(spriteBatch, *this, _TextDisplayFunction(), 8);
    // The two pictures lie side by side, 2 pixels apart. A texture 30 wide gives pictures of 14,
    // the one for on starting at 16.
    const int width = (_toggleTexture.Value()->Width - kGap) / 2;
    const Rectangle source(_IsOnFunction() ? width + kGap : 0, 0, width, _toggleTexture.Value()->Height);
    const CalculatedStyle area = GetDimensions();
    // Placed from the right edge, which leaves 10 pixels free beside the switch.
    spriteBatch.Draw(_toggleTexture.Value(), Vector2(area.X + area.Width - ToFloat(width) - 10, area.Y + 8), source,
                     Color::White);
}

} // namespace sod
