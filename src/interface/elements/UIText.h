#pragma once

#include "interface/elements/UIElement.h"

namespace sod {

class SpriteFont;

/// Tagged text with a shadow, which also gives the element its least size.
class UIText : public UIElement {
public:
    explicit UIText(std::string text, float textScale = 1, bool large = false);
    void SetText(std::string text) { SetText(std::move(text), _textScale, _isLarge); }
    void SetText(std::string text, float textScale, bool large);
    const std::string& Text() const { return _text; }
    /// Breaks lines at the element's inner width.
    void SetIsWrapped(bool wrapped);
    void Recalculate() override;

    Color TextColor = Color::White;
    Color ShadowColor = Color::Black;
    // Where the text stands in the element, as fractions.
    float TextOriginX = 0.5f;
    float TextOriginY = 0;
    /// Below wrapped text.
    float WrappedTextBottomPadding = 20;
    /// Shrinks text that is too wide.
    bool DynamicallyScaleDownToWidth = false;
    /// After the text has been laid out.
    List<std::function<void()>> OnInternalTextChange;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    SpriteFont& Font() const;
    void LayOut();

    std::string _text;
    std::string _visibleText;
    float _textScale = 1;
    bool _isLarge = false;
    bool _isWrapped = false;
    Vector2 _textSize;
};

} // namespace sod
