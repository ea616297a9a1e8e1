#include "interface/elements/UISearchBar.h"

#include "base/utils/Strings.h"
#include "content/assets/FontAssets.h"
#include "content/ids/SoundID.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteFont.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/state/InterfaceState.h"
#include "interface/elements/UIText.h"
#include "interface/overlays/TextInput.h"

namespace sod {

UISearchBar::UISearchBar(std::string emptyContentTextKey, float scale)
    : _emptyContentTextKey(std::move(emptyContentTextKey)), _textScale(scale),
      _text(std::make_shared<UIText>("", scale)) {
    _text->VAlign = 0.5f;
    _text->TextOriginX = 0;
    _text->Left = StyleDimension::FromPixels(8);
    _text->IgnoresMouseInteraction = true;
    Append(_text);
}

void UISearchBar::SetContents(const std::string& contents, bool forced) {
    if (contents == _actualContents && !forced) {
        return;
    }
    _actualContents = contents;
    // A text may hold characters of several bytes, and none is cut in two.
    const auto isTooLong = [this] {
        const float room = GetDimensions().Width - 16;
        return ToInt(_actualContents.size()) > kMaxLength ||
               (room > 0 && Deref(FontAssets::MouseText.Value()).MeasureString(_actualContents).X * _textScale > room);
    };
    while (!_actualContents.empty() && isTooLong()) {
        do {
            const bool isFollowing = (_actualContents.back() & 0xC0) == 0x80;
            _actualContents.pop_back();
            if (!isFollowing) {
                break;
            }
        } while (!_actualContents.empty());
    }
    ShowText();
    if (OnContentsChanged) {
        OnContentsChanged(_actualContents);
    }
}

bool UISearchBar::HasContents() const {
    return !Utils::IsBlank(_actualContents);
}

void UISearchBar::ShowText() {
    constexpr int kBlinkFrames = 20;
    const bool ticker = _isWritingText && _frameCount < kBlinkFrames;
    const bool hint = _actualContents.empty() && !_isWritingText;
    _text->TextColor = hint ? Color::Gray : Color::White;
    _text->SetText(hint ? Language::GetTextValue(_emptyContentTextKey) : _actualContents + (ticker ? "|" : ""));
}

void UISearchBar::ToggleTakingText() {
    _isWritingText = !_isWritingText;
    Main::clrInput();
    ShowText();
    if (const auto& handler = _isWritingText ? OnStartTakingInput : OnEndTakingInput) {
        handler();
    }
}

void UISearchBar::Update(const GameTime& gameTime) {
    if (_isWritingText && PlayerInput::SettingsForUI::ShowGamepadHints()) {
        if (OnNeedingVirtualKeyboard) {
            OnNeedingVirtualKeyboard();
        }
        return;
    }
    if (_isWritingText) {
        PlayerInput::WritingText = true;
        Main::CurrentInputTextTakerOverride = this;
    }
    UIElement::Update(gameTime);
}

void UISearchBar::MouseOver(const UIMouseEvent& evt) {
    UIElement::MouseOver(evt);
    SoundEngine::PlaySound(SoundID::MenuTick);
}

void UISearchBar::DrawSelf(SpriteBatch&) {
    if (!_isWritingText) {
        return;
    }
    constexpr int kTickerPeriod = 40;
    _frameCount = (_frameCount + 1) % kTickerPeriod;
    PlayerInput::WritingText = true;
    const std::string typed = Main::GetInputText(_actualContents, GetViewCullingArea(), -1, false, false, false, true);
    const bool canceled = Main::inputTextEscape;
    if (Main::inputTextEnter || canceled) {
        ToggleTakingText();
        if (canceled && OnCanceledTakingInput) {
            OnCanceledTakingInput();
        }
    }
    SetContents(typed);
    ShowText();
}

} // namespace sod
