/*
 * Wraps the shared state of input, drawing and focus in small helpers that the menu screens call
 * every frame. Most hold no state of their own; the exception is the Escape key, where `ReadLine`
 * marks a press as used up and `EscapeReleased` then ignores its release. The text helpers work on
 * whole code points rather than bytes, so that a cut never splits a letter's encoding. The drawing
 * helpers expect `Main::spriteBatch` to have been begun.
 */
#include "interface/menus/MenuControls.h"

#include "base/core/Utf16.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/View.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/overlays/GameTipsDisplay.h"
#include "interface/overlays/ScreenKeys.h"
#include "interface/overlays/TextInput.h"
#include "interface/widgets/GUIButton.h"

#include <ranges>

namespace sod {

namespace {

constexpr const char* kEllipsis = "...";

/// The Escape key that is down has cancelled a text entry, and is not also a step back.
bool escapeSpent = false;

// Counts the frame of the release too, since that is the frame in which `EscapeReleased` would
// otherwise report a step back.
bool EscapeInUse() {
    return KeyboardInput::GetKey(KeyCode::Escape) || KeyboardInput::GetKeyUp(KeyCode::Escape);
}

// `End` flushes what has been queued, so later drawings can't be sorted beneath it. The new batch
// keeps the interface's scale.
void Restart(SpriteSortMode mode) {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(mode, nullptr, nullptr, nullptr, nullptr, nullptr, Main::UIScaleMatrix, false);
}

} // namespace

namespace Menus {

bool PadActive() {
    return Gui().GUIVirtualInputController->ControllerActive;
}

bool TakeFocus(GUIControllerItem& item) {
    // The focus is stored before `Activate` runs, so the item already counts as focused in there.
    if (std::exchange(Navigation().CurrentNavigationItem, &item) == &item) {
        return false;
    }
    item.Activate();
    return true;
}

void DropFocus(const GUIControllerItem& item) {
    // An item that has lost the focus to another must not take it away from that one.
    if (Navigation().CurrentNavigationItem == &item) {
        Navigation().CurrentNavigationItem = nullptr;
    }
}

bool EscapeReleased() {
    // Updated before the other conditions, so that the mark is cleared even when they fail. If
    // Escape cancels an entry in frame 10 and is let go in frame 15, the mark still holds in 15
    // and is cleared by a call in 16.
    escapeSpent = escapeSpent && EscapeInUse();
    return KeyboardInput::GetKeyUp(KeyCode::Escape) && !escapeSpent && !Main::AreKeysForWriting() &&
           Main::IsPrimaryUser();
}

bool EscapePressed() {
    return KeyboardInput::GetKeyDown(KeyCode::Escape);
}

bool PadBackReleased() {
    return Navigation().PressedReleased(LinkedControlType::Action2);
}

bool PointerPressed() {
    return Main::mouseLeft() && Main::mouseLeftRelease();
}

bool PointerReleased() {
    // The button is up now but was not up before, which singles out the frame of the release.
    // Letting go of a screen key doesn't count.
    return !Main::mouseLeft() && !Main::mouseLeftRelease() && !ScreenKeys::Cover(Pointer().ToVector2());
}

Point Pointer() {
    return {Main::mouseX(), Main::mouseY()};
}

float FrameSeconds() {
    return ControllerActionAxis::ElapsedTime;
}

void GoTo(int menuMode, int sound) {
    SoundEngine::PlaySound(sound);
    Main::menuMode() = menuMode;
}

void RestartBatch() {
    Restart(SpriteSortMode::Deferred);
}

void RestartBatchImmediate() {
    Restart(SpriteSortMode::Immediate);
}

bool DrawButton(const TransactionButton_Layout& layout, std::string_view label, float& scale, bool disabled,
                bool hasControllerFocus) {
    return GUITransactionButton::Draw(layout, nullptr, label, disabled, scale, false, hasControllerFocus) ==
           InputState::Clicked;
}

bool DrawActionButton(ControllerActionButton* action, TransactionButton_Layout& layout, std::string_view label,
                      float& scale, bool disabled) {
    return GUITransactionButton::DrawWithBanner(ActionSource::MainMenu, action, layout, nullptr, label, disabled, scale,
                                                false, true, false, false, true, true) == InputState::Clicked;
}

void AddHint(ControllerActionButton* action, std::string_view key) {
    Gui().GUIControlsBanner->AddAction(ActionSource::MainMenu, action, Language::GetTextValue(key));
}

void AddSelectHint() {
    AddHint(UIAction(LinkedControlType::Action1), "Mobile.ControlsSelect");
}

void AddBackHint() {
    AddHint(UIAction(LinkedControlType::Action2), "UI.Back");
}

void DrawSpinner(const Button_Layout& layout) {
    constexpr int kFrames = 19;
    constexpr int kFrameLength = 3;
    constexpr int kFirstFrame = 10;
    // One turn takes 57 game frames. At `_frame` 0 picture 10 shows; at 27 it is (9 + 10) % 19, so
    // picture 0.
    const int frame = (XNAEmberRunner::_frame % (kFrames * kFrameLength) / kFrameLength + kFirstFrame) % kFrames;
    Texture2D& sheet = Deref(TextureAssets::LoadingSunflower.Value());
    GUIButton::Draw(layout, Utils::Frame(sheet, 1, kFrames, 0, frame), &sheet);
}

void DrawGameTips(const String_Layout& layout, float maxHeight) {
    Deref(Main::gameTips).Update();
    Main::gameTips->Draw(layout, maxHeight);
}

void ClaimWholeScreen() {
    constexpr int kOverhang = 500;
    const Point screen = LayoutCalculator::ScreenSize();
    // The arguments run left, right, top, bottom: a screen of 1920 by 1080 claims -500 to 2420
    // across and -500 to 1580 down.
    GUIInputRegionManager::Instance->RegisterInputRegion(-kOverhang, screen.X + kOverhang, -kOverhang,
                                                         screen.Y + kOverhang);
}

std::string ReadLine(const std::string& text, Rectangle region, int maxCharacters, bool password, bool retainText) {
    const std::string typed = Main::GetInputText(text, region, maxCharacters, password, retainText, false, true);
    if (Main::inputTextEscape) {
        escapeSpent = EscapeInUse();
    }
    // The limit counts UTF-16 units, so a character outside the basic plane uses up two.
    return maxCharacters > 0 ? Utf16Substring(typed, 0, maxCharacters) : typed;
}

std::string Stars(std::string_view text) {
    return std::string(ToUtf32(text).size(), '*');
}

const char* BlinkCaret(int period) {
    if (Main::HasKeyboard() && !Main::IsWriting()) {
        return " ";
    }
    // The counter is shared through `Main`, so two calls in one frame make the caret blink twice
    // as fast.
    if (++Main::textBlinkerCount >= period) {
        Main::textBlinkerState = Main::textBlinkerState == 0 ? 1 : 0;
        Main::textBlinkerCount = 0;
    }
    return Main::textBlinkerState == 1 ? "|" : " ";
}

std::string Trimmed(std::string_view text) {
    constexpr std::u32string_view kSpaces = U" \t\n\v\f\r\u0085\u00a0\u2002\u2003\u2009\u3000";
    std::u32string letters = ToUtf32(text);
    // Text of nothing but spaces gives `npos`, and `npos + 1` wraps to 0, which erases it all.
    letters.erase(letters.find_last_not_of(kSpaces) + 1);
    letters.erase(0, letters.find_first_not_of(kSpaces));
    return ToUtf8(letters);
}

float TextWidth(const String_Layout& layout, std::string_view text) {
    // Measured at the layout's scale and then divided by it; multiply by `Scale` again for the
    // width on screen, as `ShortenValue` does.
    return layout.GetFont().MeasureString(text, layout.Scale).X / layout.Scale;
}

std::string ShortenEnd(const String_Layout& layout, std::string text, float room) {
    if (TextWidth(layout, text) <= room) {
        return text;
    }
    // Halving the guess: the names that other machines give themselves may be very long.
    const std::u32string characters = ToUtf32(text);
    const auto start = [&](int length) { return ToUtf8(characters.substr(0, length)) + kEllipsis; };
    const auto lengths = std::views::iota(1, ToInt(characters.size()) + 1);
    // Relies on the width growing with the length. The lengths start at 1, so the index of the
    // first one too long is itself the longest that fits: if 1 to 5 fit, the index is 5. If none
    // fits, it is 0 and only the dots remain.
    const auto tooLong =
        std::ranges::partition_point(lengths, [&](int length) { return TextWidth(layout, start(length)) <= room; });
    return start(ToInt(tooLong - lengths.begin()));
}

std::string ShortenStart(const String_Layout& layout, std::string text, float room) {
    if (TextWidth(layout, text) <= room) {
        return text;
    }
    const std::u32string characters = ToUtf32(text);
    const auto end = [&](int skipped) { return kEllipsis + ToUtf8(characters.substr(skipped)); };
    const auto skips = std::views::iota(0, ToInt(characters.size()));
    // Finds the fewest characters to drop from the front. If even the last character alone is too
    // wide, the index equals the size and only the dots remain.
    const auto fitting =
        std::ranges::partition_point(skips, [&](int skipped) { return TextWidth(layout, end(skipped)) > room; });
    return end(ToInt(fitting - skips.begin()));
}

std::string ShortenValue(const TransactionButton_Layout& button, std::string value, const String_Layout& titleLayout,
                         std::string_view title) {
    constexpr float kMargins = 80;
    constexpr float kNarrowestValue = 30;
    // A button 300 wide with a title 120 wide on screen leaves 100 for the value.
    const float room = button.overloadedSize.X - kMargins - TextWidth(titleLayout, title) * titleLayout.Scale;
    const auto width = [&] { return TextWidth(button.Label, value) * button.Label.Scale; };
    if (width() <= room) {
        return value;
    }
    // The lower bound also ends the loop: with a long title `room` may be negative, and even an
    // empty value would be wider than that. The dots aren't counted in the width.
    while (width() > Max(room, kNarrowestValue)) {
        engine::EraseLastCharacter(value);
    }
    return value + kEllipsis;
}

void InputBlocker::Register(GUIInputRegionExclusive::IsOverHandler isOver) {
    // Drops an earlier interceptor first, so that one blocker never holds two.
    Unregister();
    _region = GUIInputRegionManager::Instance->RegisterPickingInterceptor(std::move(isOver));
}

void InputBlocker::Unregister() {
    if (_region) {
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(std::exchange(_region, nullptr));
    }
}

bool InputBlocker::SetActive(bool active) {
    // The result lets a caller suspend the blocker with false and later put back the state it had.
    return _region && std::exchange(_region->Active, active);
}

} // namespace Menus

} // namespace sod
