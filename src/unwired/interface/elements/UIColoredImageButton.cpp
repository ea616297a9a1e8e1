/*
 * Draws a button in layers about one centre: the panel, a border while hovered, a highlight while
 * selected, an optional middle picture and the picture itself. The panel's opacity tells hovering
 * apart, and only the topmost picture takes the button's colour.
 */
#include "unwired/interface/elements/UIColoredImageButton.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/Texture2D.h"
#include "game/audio/SoundEngine.h"

namespace sod {

UIColoredImageButton::UIColoredImageButton(Asset<Texture2D> texture, bool isSmall) {
    const std::string panel = isSmall ? "UI/CharCreation/SmallPanel" : "UI/CharCreation/CategoryPanel";
    _backPanelTexture = RequestInterfaceTexture(panel);
    _backPanelBorderTexture = RequestInterfaceTexture(panel + "Border");
    _backPanelHighlightTexture = RequestInterfaceTexture("UI/CharCreation/CategoryPanelHighlight");
    // Sets the panel as the picture just to give the button the panel's size. The next call puts
    // in the real picture and leaves that size alone, so the two must stay in this order.
    SetImage(_backPanelTexture);
    SetImageWithoutSettingSize(std::move(texture));
}

void UIColoredImageButton::SetImage(Asset<Texture2D> texture) {
    _texture = std::move(texture);
    Width = StyleDimension::FromPixels(ToFloat(_texture.Value()->Width));
    Height = StyleDimension::FromPixels(ToFloat(_texture.Value()->Height));
}

void UIColoredImageButton::SetVisibility(float whenActive, float whenInactive) {
    // Values outside 0 to 1 are pulled to the nearest end: 1.5 becomes 1.
    _visibilityActive = Clamp(whenActive, 0.0f, 1.0f);
    _visibilityInactive = Clamp(whenInactive, 0.0f, 1.0f);
}

void UIColoredImageButton::MouseOver(const UIMouseEvent& evt) {
    UIElement::MouseOver(evt);
    SoundEngine::PlaySound(SoundID::MenuTick);
}

void UIColoredImageButton::DrawSelf(SpriteBatch& spriteBatch) {
    const Vector2 centre = GetDimensions().Center();
    // The type needs its namespace here, because the member named Color hides it.
    const auto draw = [&](const Asset<Texture2D>& texture, sod::Color color) {
        DrawCentredPanel(spriteBatch, texture, centre, color);
    };
    draw(_backPanelTexture, sod::Color::White * (IsMouseHovering ? _visibilityActive : _visibilityInactive));
    if (IsMouseHovering) {
        draw(_backPanelBorderTexture, sod::Color::White);
    }
    if (Selected) {
        draw(_backPanelHighlightTexture, sod::Color::White);
    }
    if (_middleTexture.IsLoaded()) {
        draw(_middleTexture, sod::Color::White);
    }
    draw(_texture, Color);
}

} // namespace sod
