#pragma once

#include "interface/elements/ButtonPanels.h"
#include "interface/elements/UIPanel.h"

namespace sod {

class SpriteFont;

/// One line of text on a panel, which gives the panel its least size.
class UITextPanel : public UIPanel {
public:
    explicit UITextPanel(std::string text, float textScale = 1, bool large = false);
    void SetText(std::string text) { SetText(std::move(text), TextScale, _isLarge); }
    virtual void SetText(std::string text, float textScale, bool large);
    const std::string& Text() const { return _text; }
    void Recalculate() override;

    Color TextColor = Color::White;
    float TextScale = 1;
    /// Where the text stands, from 0 on the left to 1 on the right.
    float TextHAlign = 0.5f;
    bool DrawPanel = true;
    /// Shows a star for each letter.
    bool HideContents = false;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;
    void DrawText(SpriteBatch& spriteBatch);
    void DrawLine(SpriteBatch& spriteBatch, std::string_view text, Vector2 position) const;
    SpriteFont& Font() const;
    /// The width of the text as it is drawn.
    float WidthOf(std::string_view text) const;
    bool IsLarge() const { return _isLarge; }

private:
    std::string _text;
    bool _isLarge = false;
};

/// A panel to choose among others.
class UISelectableTextPanel : public UITextPanel {
public:
    explicit UISelectableTextPanel(std::string text, float textScale = 1, bool large = false);

    /// May be empty.
    std::function<bool(const UISelectableTextPanel&)> IsSelected;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _basePanelTexture, _hoveredBorderTexture;
};

/// A single line that can be written into, at its end.
class UITextBox : public UITextPanel {
public:
    explicit UITextBox(std::string text, float textScale = 1, bool large = false);
    using UITextPanel::SetText;
    void SetText(std::string text, float textScale, bool large) override;
    /// A longer text is cut when it is next set.
    void SetTextMaxLength(int maxLength) { _maxLength = maxLength; }
    void Write(std::string_view text) { SetText(Text() + std::string(text)); }
    void Backspace();

    bool ShowInputTicker = true;
    bool HideSelf = false;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    int _frameCount = 0;
    int _maxLength = 20;
};

/// Large plain text, as large as it is drawn.
class UIHeader : public UIElement {
public:
    explicit UIHeader(std::string text = "") { SetText(std::move(text)); }
    void SetText(std::string text);

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    std::string _text;
};

/// A label with a picture behind it, on a panel that fits them.
class UIIconTextButton : public UIElement {
public:
    /// Without a path there is no icon.
    UIIconTextButton(const std::string& title, Color textColor, const std::string& iconTexturePath, float textSize = 1);
    void SetText(const std::string& text, float textSize, Color color);
    void LeftMouseDown(const UIMouseEvent& evt) override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _basePanelTexture, _iconTexture;
    std::shared_ptr<UIElement> _title;
    HoverSound _hoverSound;
};

} // namespace sod
