#pragma once

#include "interface/elements/UIElement.h"

namespace sod {

class UIPanel;
class UIText;

/// A line of text to search for, with a hint while it is empty. Its owner starts and ends the typing.
class UISearchBar : public UIElement {
public:
    UISearchBar(std::string emptyContentTextKey, float scale);
    /// The text is cut to what fits. Without `forced`, the same contents again change nothing.
    void SetContents(const std::string& contents, bool forced = false);
    bool HasContents() const;
    bool IsWritingText() const { return _isWritingText; }
    void ToggleTakingText();

    void Update(const GameTime& gameTime) override;
    void MouseOver(const UIMouseEvent& evt) override;

    std::function<void(const std::string&)> OnContentsChanged;
    std::function<void()> OnStartTakingInput, OnEndTakingInput, OnCanceledTakingInput, OnNeedingVirtualKeyboard;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    static constexpr int kMaxLength = 50;

    void ShowText();

    std::string _emptyContentTextKey;
    float _textScale;
    std::shared_ptr<UIText> _text;
    std::string _actualContents;
    bool _isWritingText = false;
    int _frameCount = 0;
};

/// A lens, a search bar in a box, and a cross that clears it.
class UISearchArea : public UIElement {
public:
    UISearchArea(std::string emptyContentTextKey, std::string snapPoint);
    UISearchBar& Bar() const { return *_bar; }
    /// Its owner calls this after each update. A click anywhere else ends the typing.
    void FinishUpdate(bool anythingWasClicked);

private:
    void Click();

    std::shared_ptr<UIPanel> _box;
    std::shared_ptr<UISearchBar> _bar;
    bool _wasClicked = false;
};

} // namespace sod
