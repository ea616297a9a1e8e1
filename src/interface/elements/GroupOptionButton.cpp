/*
 * Draws a button whose look depends on whether its option is chosen. `CurrentLook` picks the
 * colour and opacity, and `DrawSelf` lays the base panel, the selection border, the hover border
 * and the icon over one another in that order. The selection is asked for at each draw, so a new
 * choice shows without a further call.
 */
#include "interface/elements/GroupOptionButton.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UIText.h"

namespace sod {
namespace {

constexpr float kTowardsWhite = 0.7f;

} // namespace

IGroupOptionButton::IGroupOptionButton(const std::string& iconTexturePath)
    : _basePanelTexture(RequestInterfaceTexture("UI/CharCreation/PanelGrayscale")),
      _selectedBorderTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanelHighlight")),
      _hoveredBorderTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanelBorder")) {
    // Without a request the texture does not count as loaded, and `DrawSelf` leaves the icon out.
    if (!iconTexturePath.empty()) {
        _iconTexture = RequestInterfaceTexture(iconTexturePath);
    }
    Width = StyleDimension::FromPixels(44);
    Height = StyleDimension::FromPixels(34);
}

void IGroupOptionButton::SetText(const std::string& text, float textSize, Color color) {
    // The old caption is a child of its own and would otherwise be drawn under the new one.
    if (_title != nullptr) {
        _title->Remove();
    }
    _title = std::make_shared<UIText>(text, textSize);
    _title->HAlign = _title->VAlign = 0.5f;
    _title->Width = StyleDimension::FromPixelsAndPercent(-10, 1);
    _title->TextColor = color;
    Append(_title);
}

void IGroupOptionButton::SetColor(Color color, float opacity) {
    _plain = {color, opacity};
}

void IGroupOptionButton::SetColorsBasedOnSelectionState(Color pickedColor, Color unpickedColor, float opacityPicked,
                                                        float opacityNotPicked) {
    _picked = {pickedColor, opacityPicked};
    _unpicked = {unpickedColor, opacityNotPicked};
}

IGroupOptionButton::Look IGroupOptionButton::CurrentLook() const {
    // Both looks are empty until `SetColorsBasedOnSelectionState` fills them together; from then
    // on `_plain` is no longer reached.
    return (IsSelected() ? _picked : _unpicked).value_or(_plain);
}

void IGroupOptionButton::LeftMouseDown(const UIMouseEvent& evt) {
    SoundEngine::PlaySound(SoundID::MenuTick);
    UIElement::LeftMouseDown(evt);
}

void IGroupOptionButton::DrawSelf(SpriteBatch& spriteBatch) {
    _hoverSound.Update(IsMouseHovering);

    const auto [color, opacity] = CurrentLook();
    const Color light = Color::Lerp(color, Color::White, kTowardsWhite) * opacity;
    const Rectangle area = GetDimensions().ToRectangle();
    // `FadeFromBlack` at 1 keeps the colour, at 0 the panel is black.
    DrawButtonPanel(spriteBatch, _basePanelTexture, area, Color::Lerp(Color::Black, color, FadeFromBlack) * opacity);
    if (IsSelected() && ShowHighlightWhenSelected) {
        // Inset by 7 on each side, so the default 44 by 34 button gets a border of 30 by 20.
        DrawButtonPanel(spriteBatch, _selectedBorderTexture,
                        Rectangle(area.X + 7, area.Y + 7, area.Width - 14, area.Height - 14), light);
    }
    if (IsMouseHovering) {
        DrawButtonPanel(spriteBatch, _hoveredBorderTexture, area, _borderColor);
    }
    if (_iconTexture.IsLoaded()) {
        spriteBatch.Draw(_iconTexture.Value(), GetDimensions().Position() + Vector2(1, 1),
                         IsMouseHovering || IsSelected() ? Color::White : light);
    }
}

} // namespace sod
