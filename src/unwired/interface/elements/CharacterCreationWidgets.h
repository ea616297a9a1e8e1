// The choices of a page that creates a character.
#pragma once

#include "interface/elements/ButtonPanels.h"
#include "interface/elements/UIImages.h"

namespace sod {

class Player;
class UIText;

/// A title with the character's name after it, or with a hint.
class UICharacterNameButton : public UIElement {
public:
    UICharacterNameButton(const std::string& title, std::string emptyContentText);
    void SetContents(const std::string& name);
    const std::string& Contents() const { return _actualContents; }
    /// Shortens the name as it is shown, and marks that with an ellipsis.
    void TrimDisplayIfOverElementDimensions(int padding);

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _basePanelTexture, _hoveredBorderTexture;
    std::string _textToShowWhenEmpty;
    std::string _actualContents;
    std::shared_ptr<UIText> _title, _text;
    HoverSound _hoverSound;
};

/// Gives the character a difficulty.
class UIDifficultyButton : public UIElement {
public:
    UIDifficultyButton(Player& player, const std::string& title, std::uint8_t difficulty, Color color);
    void LeftMouseDown(const UIMouseEvent& evt) override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Player& _player;
    std::uint8_t _difficulty;
    Color _color;
    Asset<Texture2D> _basePanelTexture, _hoveredBorderTexture;
    HoverSound _hoverSound;
};

/// Shows the character's head with some hair, and gives it that.
class UIHairStyleButton : public UIImageButton {
public:
    UIHairStyleButton(Player& player, int hairStyleId);
    /// Heads are costly; a page of them can draw a few more in each frame.
    void SkipRenderingContent(int frames) { _framesToSkip = frames; }
    void LeftMouseDown(const UIMouseEvent& evt) override;

    const int HairStyleId;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Player& _player;
    Asset<Texture2D> _selectedBorderTexture, _hoveredBorderTexture;
    HoverSound _hoverSound;
    int _framesToSkip = 0;
};

} // namespace sod
