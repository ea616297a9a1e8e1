/*
 * Draws and handles three widgets for making a character: a name field, a difficulty button and a
 * hair button. The last two write their choice straight into a shared Player and compare
 * themselves with it on each draw. Because they keep no selected flag, choosing one button
 * deselects its neighbours without any message between them.
 */
#include "unwired/interface/elements/CharacterCreationWidgets.h"

#include "base/core/Utf16.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/camera/Camera.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UIText.h"
#include "render/player/PlayerRenderer.h"

namespace sod {

UICharacterNameButton::UICharacterNameButton(const std::string& title, std::string emptyContentText)
    : _basePanelTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanel")),
      _hoveredBorderTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanelBorder")),
      _textToShowWhenEmpty(std::move(emptyContentText)), _title(std::make_shared<UIText>(title)),
      _text(std::make_shared<UIText>("")) {
    Width = StyleDimension::FromPixels(400);
    Height = StyleDimension::FromPixels(40);
    _title->VAlign = _text->VAlign = 0.5f;
    _title->Left = StyleDimension::FromPixels(10);
    Append(_title);
    Append(_text);
    // Shows the hint from the start and puts it in place beside the title.
    SetContents("");
}

void UICharacterNameButton::SetContents(const std::string& name) {
    constexpr float kDistanceFromTitleToOption = 20;
    // The full name is kept apart from the label, so trimming never changes what Contents returns.
    // Setting it again brings back the untrimmed label, which then has to be trimmed anew.
    _actualContents = name;
    _text->SetText(name.empty() ? _textToShowWhenEmpty : name);
    _text->TextColor = name.empty() ? Color::Gray : Color::White;
    _text->Left = StyleDimension::FromPixels(_title->GetInnerDimensions().Width + kDistanceFromTitleToOption);
    _text->Recalculate();
}

void UICharacterNameButton::TrimDisplayIfOverElementDimensions(int padding) {
    const int edge = GetDimensions().ToRectangle().Right() - padding;
    // Works on whole code points, because cutting UTF-8 by bytes could split a character.
    std::u32string shown = ToUtf32(_text->Text());
    bool isCut = false;
    while (!shown.empty() && _text->GetDimensions().ToRectangle().Right() > edge) {
        shown.pop_back();
        _text->SetText(ToUtf8(shown));
        // The layout must be redone after each cut, or the loop would go on comparing the old
        // width.
        RecalculateChildren();
        isCut = true;
    }
    if (isCut) {
        // Gives up one more character to make room for the ellipsis, which is not measured: if
        // "Alexan" fits, "Alexa…" is shown. When nothing fits, the ellipsis stands alone.
        if (!shown.empty()) {
            shown.pop_back();
        }
        _text->SetText(ToUtf8(shown) + "…");
        RecalculateChildren();
    }
}

void UICharacterNameButton::DrawSelf(SpriteBatch& spriteBatch) {
    _hoverSound.Update(IsMouseHovering);
    const Rectangle area = GetDimensions().ToRectangle();
    DrawButtonPanel(spriteBatch, _basePanelTexture, area, Color::White * 0.5f);
    if (IsMouseHovering) {
        DrawButtonPanel(spriteBatch, _hoveredBorderTexture, area, Color::White);
    }
}

UIDifficultyButton::UIDifficultyButton(Player& player, const std::string& title, std::uint8_t difficulty, Color color)
    : _player(player), _difficulty(difficulty), _color(color),
      _basePanelTexture(RequestInterfaceTexture("UI/CharCreation/PanelGrayscale")),
      _hoveredBorderTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanelBorder")) {
    Width = StyleDimension::FromPixels(44);
    Height = StyleDimension::FromPixels(110);
    const auto text = std::make_shared<UIText>(title, 0.9f);
    text->HAlign = 0.5f;
    text->Width = StyleDimension::FromPixelsAndPercent(-10, 1);
    text->Top = StyleDimension::FromPixels(5);
    Append(text);
}

void UIDifficultyButton::LeftMouseDown(const UIMouseEvent& evt) {
    // Set before the base class handles the event, so that anything it triggers already finds the
    // new difficulty.
    _player.difficulty = _difficulty;
    SoundEngine::PlaySound(SoundID::MenuTick);
    UIElement::LeftMouseDown(evt);
}

void UIDifficultyButton::DrawSelf(SpriteBatch& spriteBatch) {
    _hoverSound.Update(IsMouseHovering);
    const Rectangle area = GetDimensions().ToRectangle();
    DrawButtonPanel(spriteBatch, _basePanelTexture, area, Color::Lerp(Color::Black, _color, 0.8f) * 0.5f);
    if (_player.difficulty == _difficulty) {
        // The selected button gets a brighter inner panel, moved up by 2 pixels. At 44 by 110 the
        // margin is 7, so the panel is 30 by 96 and starts 7 to the right and 5 down.
        const int margin = area.Height < 30 ? 5 : 7;
        DrawButtonPanel(
            spriteBatch, _basePanelTexture,
            Rectangle(area.X + margin, area.Y + margin - 2, area.Width - 2 * margin, area.Height - 2 * margin),
            Color::Lerp(_color, Color::White, 0.7f) * 0.5f);
    }
    if (IsMouseHovering) {
        DrawButtonPanel(spriteBatch, _hoveredBorderTexture, area, Color::White);
    }
}

UIHairStyleButton::UIHairStyleButton(Player& player, int hairStyleId)
    : UIImageButton(RequestInterfaceTexture("UI/CharCreation/CategoryPanel")), HairStyleId(hairStyleId),
      _player(player), _selectedBorderTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanelHighlight")),
      _hoveredBorderTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanelBorder")) {
    Width = Height = StyleDimension::FromPixels(44);
}

void UIHairStyleButton::LeftMouseDown(const UIMouseEvent& evt) {
    _player.hair = HairStyleId;
    SoundEngine::PlaySound(SoundID::MenuTick);
    UIImageButton::LeftMouseDown(evt);
}

void UIHairStyleButton::DrawSelf(SpriteBatch& spriteBatch) {
    _hoverSound.Update(IsMouseHovering);
    UIImageButton::DrawSelf(spriteBatch);
    const Vector2 centre = GetDimensions().Center();
    if (_player.hair == HairStyleId) {
        DrawCentredPanel(spriteBatch, _selectedBorderTexture, centre, Color::White);
    }
    if (IsMouseHovering) {
        DrawCentredPanel(spriteBatch, _hoveredBorderTexture, centre, Color::White);
    }
    // The wait is counted in draws. Panel and borders are already drawn by now, so a button
    // without its head still shows hover and selection.
    if (_framesToSkip > 0) {
        _framesToSkip--;
        return;
    }
    // The renderer reads the hair from the player, so this button's style is lent to it while the
    // head is drawn. The selection test above has to come first, or every button would look
    // selected.
    const ScopedValue hair(_player.hair, HairStyleId);
    Main::PlayerRenderer().DrawPlayerHead(Main::camera(), _player, centre - Vector2(5, 5));
}

} // namespace sod
