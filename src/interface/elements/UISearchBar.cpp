/*
 * Takes typed search text, cuts it to fit, and shows it with a blinking caret or, when empty and
 * idle, a grey hint. Toggling starts or ends the typing and tells the owner through callbacks.
 * While typing is on, updating claims the keyboard, and drawing reads the keys and stores the
 * result, so a bar that isn't drawn takes no text. The area around it turns clicks on the lens or
 * box into toggles, and its owner must finish each update so that clicks elsewhere end the typing.
 */
#include "interface/elements/UISearchBar.h"

#include "base/core/Utf16.h"
#include "base/utils/Strings.h"
#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteFont.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/state/Colors.h"
#include "game/state/InterfaceState.h"
#include "interface/elements/UIImages.h"
#include "interface/elements/UIPanel.h"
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
    // The first cut counts UTF-16 units, at most 50. The rest is held as whole code points, so
    // that dropping the last one can't leave a broken UTF-8 sequence.
    std::u32string fitting = ToUtf32(Utf16Substring(contents, 0, kMaxLength));
    // The text starts 8 pixels in, and 8 more are kept free on the right. Before the bar has a
    // width, room is not positive and the width test is skipped, or all of the text would be
    // dropped.
    const float room = GetDimensions().Width - 16;
    const auto isTooWide = [&] {
        return room > 0 && Deref(FontAssets::MouseText.Value()).MeasureString(ToUtf8(fitting), _textScale).X > room;
    };
    while (!fitting.empty() && isTooWide()) {
        fitting.pop_back();
    }
    _actualContents = ToUtf8(fitting);
    ShowText();
    if (OnContentsChanged) {
        OnContentsChanged(contents);
    }
}

bool UISearchBar::HasContents() const {
    return !Utils::IsBlank(_actualContents);
}

void UISearchBar::ShowText() {
    constexpr int kBlinkFrames = 20;
    // The caret shows for frames 0 to 19 of the 40 that DrawSelf counts through.
    const bool ticker = _isWritingText && _frameCount < kBlinkFrames;
    const bool hint = _actualContents.empty() && !_isWritingText;
    _text->TextColor = hint ? Color::Gray : Color::White;
    _text->SetText(hint ? Language::GetTextValue(_emptyContentTextKey)
                        : Main::WithCaret(_actualContents, ticker ? "|" : ""));
}

void UISearchBar::ToggleTakingText() {
    _isWritingText = !_isWritingText;
    Main::clrInput();
    ShowText();
    // The state has already flipped here, so a handler that asks IsWritingText gets the new
    // answer. An empty handler is skipped.
    if (const auto& handler = _isWritingText ? OnStartTakingInput : OnEndTakingInput) {
        handler();
    }
}

void UISearchBar::Update(const GameTime& gameTime) {
    if (_isWritingText && PlayerInput::SettingsForUI::ShowGamepadHints()) {
        // With gamepad hints showing, the owner is asked for a virtual keyboard on each update
        // until typing ends, and neither the keyboard claim nor the base update is reached.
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
    // Kept before the toggle, which resets input through Main::clrInput, so that the cancel
    // handler below still depends on the key that ended the typing.
    const bool canceled = Main::inputTextEscape;
    if (Main::inputTextEnter || canceled) {
        ToggleTakingText();
        if (canceled && OnCanceledTakingInput) {
            OnCanceledTakingInput();
        }
    }
    // The text is stored even on the frame that ends the typing, after the end and cancel handlers
    // have run.
    SetContents(typed);
    // SetContents returns early when nothing was typed, so the blinking caret needs this call of
    // its own.
    ShowText();
}

UISearchArea::UISearchArea(std::string emptyContentTextKey, std::string snapPoint)
    : _box(std::make_shared<UIPanel>()), _bar(std::make_shared<UISearchBar>(std::move(emptyContentTextKey), 0.8f)) {
    static constexpr Color kBoxColor{35, 40, 83};
    Width = StyleDimension::Fill();
    Height = StyleDimension::FromPixels(24);

    const Asset<Texture2D> lens = RequestInterfaceTexture("UI/Bestiary/Button_Search");
    const auto button = std::make_shared<UIImageButton>(lens);
    button->VAlign = 0.5f;
    button->SetHoverImage(RequestInterfaceTexture("UI/Bestiary/Button_Search_Border"));
    button->SetVisibility(1, 1);
    button->SetSnapPoint(std::move(snapPoint), 0);
    // The handlers hold a bare pointer to this area, so the child elements must not outlive it.
    button->OnLeftClick.Add([this](const UIMouseEvent&, UIElement&) { Click(); });
    Append(button);

    // The box takes what the lens leaves, less a gap of 3 pixels: beside a lens 22 wide in an area
    // of 200, it is 175 wide, set against the right edge.
    _box->Width = StyleDimension::FromPixelsAndPercent(-3 - ToFloat(Utils::Width(lens)), 1);
    _box->Height = StyleDimension::Fill();
    _box->HAlign = 1;
    _box->BorderColor = _box->BackgroundColor = kBoxColor;
    _box->SetPadding(0);
    _box->OnLeftClick.Add([this](const UIMouseEvent& evt, UIElement& self) {
        // The cross is inside.
        if (evt.Target == &self) {
            Click();
        }
    });
    Append(_box);

    _bar->Width = _bar->Height = StyleDimension::Fill();
    _bar->IgnoresMouseInteraction = true;
    _bar->OnStartTakingInput = [this] { _box->BorderColor = Main::OurFavoriteColor; };
    _bar->OnEndTakingInput = [this] { _box->BorderColor = kBoxColor; };
    _box->Append(_bar);

    const auto cancel = std::make_shared<UIImageButton>(RequestInterfaceTexture("UI/SearchCancel"));
    cancel->HAlign = 1;
    cancel->VAlign = 0.5f;
    cancel->Left = StyleDimension::FromPixels(-2);
    cancel->OnLeftClick.Add([this](const UIMouseEvent&, UIElement&) {
        // The sound is chosen before the clearing, which would change the answer of HasContents.
        SoundEngine::PlaySound(_bar->HasContents() ? SoundID::MenuClose : SoundID::MenuTick);
        if (_bar->HasContents()) {
            _bar->SetContents("", true);
        }
    });
    _box->Append(cancel);
    // Forced because the contents are already empty: without it the call would return early and
    // the hint would not appear.
    _bar->SetContents("", true);
}

void UISearchArea::Click() {
    _bar->ToggleTakingText();
    _wasClicked = true;
}

void UISearchArea::FinishUpdate(bool anythingWasClicked) {
    // A click on the lens or box has already toggled the typing, and toggling again would undo it.
    // The cross doesn't set the mark, so clicking it while typing clears the text and also ends
    // the typing.
    if (anythingWasClicked && !_wasClicked && _bar->IsWritingText()) {
        _bar->ToggleTakingText();
    }
    // Reset on every call, so that a click counts for one update only.
    _wasClicked = false;
}

} // namespace sod
