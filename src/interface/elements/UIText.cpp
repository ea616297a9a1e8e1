/*
 * Lays out tagged text and draws it over its shadow. Each change of text, scale, font or wrapping,
 * and each recalculation, runs the same layout, which stores the visible lines and their size,
 * sets the element's least size and then calls the listeners. Drawing only reads those results, so
 * a new bottom padding counts from the next layout on.
 */
#include "interface/elements/UIText.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/chat/ChatManager.h"
#include "game/chat/WordWrap.h"

namespace sod {

UIText::UIText(std::string text, float textScale, bool large) {
    SetText(std::move(text), textScale, large);
}

SpriteFont& UIText::Font() const {
    return Deref((_isLarge ? FontAssets::DeathText : FontAssets::MouseText).Value());
}

void UIText::SetText(std::string text, float textScale, bool large) {
    _text = std::move(text);
    _textScale = textScale;
    _isLarge = large;
    LayOut();
}

void UIText::SetIsWrapped(bool wrapped) {
    _isWrapped = wrapped;
    LayOut();
}

void UIText::Recalculate() {
    // Comes first so that the base pass finds the new least size.
    LayOut();
    UIElement::Recalculate();
}

void UIText::LayOut() {
    _visibleText = _text;
    if (_isWrapped) {
        constexpr int kMaxLines = 100;
        int lastLine = 0;
        // Wrapping works in unscaled units, so the width is divided by the scale: 300 pixels at
        // 0.75 hold 400 units. The last line is given as an index, which is why the loop below
        // includes it.
        const List<std::string> lines =
            Utils::WordwrapString(_text, Font(), ToInt(GetInnerDimensions().Width / _textScale), kMaxLines, lastLine);
        _visibleText = lines[0];
        for (int line = 1; line <= lastLine; line++) {
            _visibleText += "\n" + lines[line];
        }
    }
    const Vector2 measured = Font().MeasureString(_visibleText, _textScale);
    const float lineHeight = _isLarge ? 32 : 16;
    // Unwrapped text gets a fixed line height, whatever its letters measure: large text at 0.5 is
    // 16 high. Wrapped text is measured, and its padding is scaled too, 20 at 0.8 adding 16.
    _textSize = {measured.X, _isWrapped ? measured.Y + WrappedTextBottomPadding * _textScale : lineHeight * _textScale};
    MinWidth = StyleDimension::FromPixels(_textSize.X + PaddingLeft + PaddingRight);
    MinHeight = StyleDimension::FromPixels(_textSize.Y + PaddingTop + PaddingBottom);
    // Runs on every layout, even when the text is the same. A handler that sets this element's
    // text would start another layout and come back here.
    for (const auto& handler : OnInternalTextChange) {
        handler();
    }
}

void UIText::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr float kSpread = 1.5f;
    const CalculatedStyle area = GetInnerDimensions();
    const bool tooWide = DynamicallyScaleDownToWidth && _textSize.X > area.Width;
    // The measured width already includes the scale, so the ratio alone shrinks it: 200 pixels of
    // text in 150 turn a scale of 1 into 0.75.
    const float scale = tooWide ? _textScale * area.Width / _textSize.X : _textScale;
    const Vector2 position =
        area.Position() + Vector2((area.Width - _textSize.X) * TextOriginX,
                                  (area.Height - _textSize.Y) * TextOriginY - _textScale * (_isLarge ? 10 : 2));

    TextSnippets snippets = ChatManager::ParseMessage(_visibleText, TextColor);
    ChatManager::ConvertNormalSnippets(snippets);
    // The shadow fades along with the text: a text alpha of 51 leaves a fifth of it.
    ChatManager::DrawColorCodedStringShadow(spriteBatch, Font(), snippets, position,
                                            ShadowColor * (ToFloat(TextColor.A) / 255), 0, Vector2::Zero,
                                            Vector2(scale, scale), -1, kSpread);
    int hovered = -1;
    ChatManager::DrawColorCodedString(spriteBatch, Font(), snippets, position, Color::White, 0, Vector2::Zero,
                                      Vector2(scale, scale), hovered, -1);
}

} // namespace sod
