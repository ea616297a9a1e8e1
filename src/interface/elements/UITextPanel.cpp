/*
 * Shows text on panels, in an editable box, as a header and on a button with an icon. The text
 * panels share one path: setting the text stores it with its scale and font and derives the least
 * size, and drawing puts the panel first and the line over it. The selectable panel replaces the
 * backing, while the text box limits the length and adds a caret. The header and the button stand
 * apart and size themselves when their text is set.
 */
#include "interface/elements/UITextPanel.h"

#include "base/core/SharedValue.h"
#include "base/core/Utf16.h"
#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Colors.h"
#include "game/state/WorldGenFlags.h"
#include "interface/elements/UIText.h"
#include "render/effects/DrawText.h"

namespace sod {
namespace {

constexpr float kTowardsWhite = 0.7f;

// Takes the margin off all four sides: 100 by 40 with a margin of 4 becomes 92 by 32.
Rectangle Shrunk(Rectangle area, int margin) {
    return {area.X + margin, area.Y + margin, area.Width - 2 * margin, area.Height - 2 * margin};
}

} // namespace

UITextPanel::UITextPanel(std::string text, float textScale, bool large) {
    UITextPanel::SetText(std::move(text), textScale, large);
}

SpriteFont& UITextPanel::Font() const {
    return Deref((_isLarge ? FontAssets::DeathText : FontAssets::MouseText).Value());
}

float UITextPanel::WidthOf(std::string_view text) const {
    return Font().MeasureString(text, TextScale).X;
}

void UITextPanel::SetText(std::string text, float textScale, bool large) {
    _text = std::move(text);
    TextScale = textScale;
    _isLarge = large;
    const float lineHeight = _isLarge ? 32 : 16;
    // Measuring reads TextScale and the font choice, so both must be stored before this line.
    MinWidth = StyleDimension::FromPixels(WidthOf(_text) + PaddingLeft + PaddingRight);
    MinHeight = StyleDimension::FromPixels(lineHeight * TextScale + PaddingTop + PaddingBottom);
}

void UITextPanel::Recalculate() {
    // TextScale and the paddings can change without a call, so the least size is derived afresh
    // here. The call ends in the virtual SetText, so a text box also applies its current length
    // limit.
    SetText(_text);
    UIPanel::Recalculate();
}

void UITextPanel::DrawSelf(SpriteBatch& spriteBatch) {
    if (DrawPanel) {
        UIPanel::DrawSelf(spriteBatch);
    }
    DrawText(spriteBatch);
}

void UITextPanel::DrawText(SpriteBatch& spriteBatch) {
    const CalculatedStyle area = GetInnerDimensions();
    // Lifts the line within the panel. For large text the lift grows with the square of the scale:
    // 10 pixels at 1, but 2.5 at 0.5.
    const float rise = _isLarge ? 10 * TextScale * TextScale : 2 * TextScale;
    const Vector2 position = area.Position() + Vector2((area.Width - WidthOf(_text)) * TextHAlign, -rise);
    // One star stands for each UTF-16 unit, so a character outside the basic plane shows two.
    const std::string shown = HideContents ? std::string(ToUtf16(_text).size(), '*') : _text;
    DrawLine(spriteBatch, shown, position);
}

void UITextPanel::DrawLine(SpriteBatch& spriteBatch, std::string_view text, Vector2 position) const {
    if (_isLarge) {
        Utils::DrawBorderStringFourWay(spriteBatch, Font(), text, position.X, position.Y, TextColor, Color::Black,
                                       Vector2::Zero, TextScale);
    } else {
        Utils::DrawBorderString(spriteBatch, text, position, TextColor, TextScale);
    }
}

UISelectableTextPanel::UISelectableTextPanel(std::string text, float textScale, bool large)
    : UITextPanel(std::move(text), textScale, large),
      _basePanelTexture(RequestInterfaceTexture("UI/CharCreation/PanelGrayscale")),
      _hoveredBorderTexture(RequestInterfaceTexture("UI/CharCreation/CategoryPanelBorder")) {}

// Layers the button from back to front: a dark tint of the text colour, a lighter inset 4 pixels
// in when selected, then the hover border. The panel colours and textures of UIPanel are not used.
// Without DrawPanel only the text remains, with no sign of selection or hover.
void UISelectableTextPanel::DrawSelf(SpriteBatch& spriteBatch) {
    if (DrawPanel) {
        const Rectangle area = GetDimensions().ToRectangle();
        DrawButtonPanel(spriteBatch, _basePanelTexture, area, Color::Lerp(Color::Black, TextColor, 0.8f) * 0.5f);
        if (IsSelected && IsSelected(*this)) {
            DrawButtonPanel(spriteBatch, _basePanelTexture, Shrunk(area, 4),
                            Color::Lerp(TextColor, Color::White, kTowardsWhite) * 0.5f);
        }
        if (IsMouseHovering) {
            DrawButtonPanel(spriteBatch, _hoveredBorderTexture, area, Color::White);
        }
    }
    DrawText(spriteBatch);
}

// The base gets an empty text because its constructor can't reach the override below, and the
// length limit isn't set up until the base is done. The real text is then set with the limit in
// force.
UITextBox::UITextBox(std::string text, float textScale, bool large) : UITextPanel("", textScale, large) {
    UITextBox::SetText(std::move(text), textScale, large);
}

void UITextBox::SetText(std::string text, float textScale, bool large) {
    // The limit counts UTF-16 units, not bytes, so 20 accented letters fit into the default of 20
    // although they take more bytes in UTF-8.
    if (std::u16string letters = ToUtf16(text); std::ssize(letters) > _maxLength) {
        letters.resize(_maxLength);
        text = ToUtf8(letters);
    }
    UITextPanel::SetText(std::move(text), textScale, large);
}

void UITextBox::Backspace() {
    if (std::u16string letters = ToUtf16(Text()); !letters.empty()) {
        letters.pop_back();
        // Goes through SetText so that the least size shrinks with the text; scale and font stay
        // as they are.
        SetText(ToUtf8(letters));
    }
}

void UITextBox::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr int kBlink = 40;
    if (HideSelf) {
        return;
    }
    UITextPanel::DrawSelf(spriteBatch);
    _frameCount = (_frameCount + 1) % kBlink;
    // The count runs from 0 to 39 and the caret shows from 0 to 20, so for 21 frames of 40. A
    // hidden box returns earlier and its count stands still.
    if (!ShowInputTicker || _frameCount > kBlink / 2) {
        return;
    }
    const CalculatedStyle area = GetInnerDimensions();
    const float width = WidthOf(Text());
    const float inset = (IsLarge() ? 8 : 4) * TextScale - 6;
    // The caret follows the end of the aligned text. Small text 60 wide, centred in 200 at scale
    // 1, runs from 70 to 130; the inset is 4 - 6 = -2, so the caret stands at 132.
    const Vector2 position(area.X + width + (area.Width - width) * TextHAlign - inset,
                           area.Y - TextScale * (IsLarge() ? 8 : 2));
    DrawLine(spriteBatch, "|", position);
}

void UIHeader::SetText(std::string text) {
    // The same text again costs no measuring or layout. A header built with an empty text also
    // stops here, so its size isn't set until a real text arrives.
    if (text == _text) {
        return;
    }
    _text = std::move(text);
    const Vector2 size = FontAssets::DeathText.Value()->MeasureString(_text);
    Width = StyleDimension::FromPixels(size.X);
    Height = StyleDimension::FromPixels(size.Y);
    Recalculate();
}

void UIHeader::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr float kSpread = 1.2f;
    // The header is pink only when the first flag is set without the second; otherwise it is
    // white.
    const bool isAnniversary = ReadShared(WorldGen::tenthAnniversaryWorldGen) && !ReadShared(WorldGen::remixWorldGen);
    const Vector2 corner = GetDimensions().Position();
    // The black copies are shifted 1.2 pixels along each diagonal to form an outline, and must be
    // drawn before the coloured text, which would otherwise be covered.
    constexpr std::array kShifts{Vector2(-kSpread, -kSpread), Vector2(kSpread, -kSpread), Vector2(-kSpread, kSpread),
                                 Vector2(kSpread, kSpread)};
    spriteBatch.DrawString(FontAssets::DeathText.Value(), _text, corner, Color::Black, 0, {}, Vector2::One, kShifts);
    spriteBatch.DrawString(FontAssets::DeathText.Value(), _text, corner, isAnniversary ? Color::HotPink : Color::White);
}

UIIconTextButton::UIIconTextButton(const std::string& title, Color textColor, const std::string& iconTexturePath,
                                   float textSize)
    : _basePanelTexture(RequestInterfaceTexture("UI/CharCreation/PanelGrayscale")) {
    Width = StyleDimension::FromPixels(44);
    Height = StyleDimension::FromPixels(34);
    // The icon has to be requested before SetText, which fits the button around it. Without an
    // icon the button stays at 44 by 34, however long the title is.
    if (!iconTexturePath.empty()) {
        _iconTexture = RequestInterfaceTexture(iconTexturePath);
    }
    SetText(title, textSize, textColor);
}

void UIIconTextButton::SetText(const std::string& text, float textSize, Color color) {
    // Each call builds a new label, so the old one is taken out first, or both would be drawn on
    // top of each other.
    if (_title) {
        _title->Remove();
    }
    const auto label = std::make_shared<UIText>(text, textSize);
    label->VAlign = 0.5f;
    label->Left = StyleDimension::FromPixels(10);
    label->IgnoresMouseInteraction = true;
    label->TextColor = color;
    _title = label;
    Append(label);
    if (_iconTexture.IsLoaded()) {
        const Vector2 icon = Utils::Size(_iconTexture);
        const CalculatedStyle size = label->GetDimensions();
        // The 26 spare pixels are 10 before the label, 5 after the icon and 11 between them. A
        // label 60 wide with an icon of 20 by 20 gives a width of 106 and, if the label is no
        // taller than the icon, a height of 36.
        Width = StyleDimension::FromPixels(size.Width + icon.X + 26);
        Height = StyleDimension::FromPixels(Max(size.Height, icon.Y) + 16);
    }
}

void UIIconTextButton::LeftMouseDown(const UIMouseEvent& evt) {
    SoundEngine::PlaySound(SoundID::MenuTick);
    UIElement::LeftMouseDown(evt);
}

void UIIconTextButton::DrawSelf(SpriteBatch& spriteBatch) {
    // Told of the hover state on every draw, so the hover sound depends on the button being drawn.
    _hoverSound.Update(IsMouseHovering);
    const Color light = Color::Lerp(Colors::InventoryDefaultColor, Color::White, kTowardsWhite);
    const Color color = IsMouseHovering ? light : Colors::InventoryDefaultColor;
    // Hovering makes the button lighter but also more see-through; the icon takes the same opacity
    // and a colour nearer to white.
    const float opacity = IsMouseHovering ? 0.7f : 1;
    const CalculatedStyle area = GetDimensions();
    DrawButtonPanel(spriteBatch, _basePanelTexture, area.ToRectangle(), color * opacity);
    if (_iconTexture.IsLoaded()) {
        const Vector2 icon = Utils::Size(_iconTexture);
        // Half the icon's height is rounded down, so an odd height adds no half pixel: 15 gives 7.
        const Vector2 position(area.X + area.Width - icon.X - 5, area.Center().Y - std::floor(icon.Y / 2));
        spriteBatch.Draw(_iconTexture.Value(), position, Color::Lerp(color, Color::White, kTowardsWhite) * opacity);
    }
}

} // namespace sod
