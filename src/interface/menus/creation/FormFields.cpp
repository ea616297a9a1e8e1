/*
 * Draws the text and choice fields of the creation screens and reads what is typed or clicked in
 * them, one frame at a time. The fields keep no text, value or open state: the caller passes these
 * in and acts on the outcome. An open field first greys the screen and then draws its own button
 * over the grey, after which the caller draws the line being typed or the list. Layouts are shared
 * with the rest of the interface, so changes of place and size are scoped and undone, while the
 * label colours set on a button stay until the next draw.
 */
#include "interface/menus/creation/FormFields.h"

#include "game/state/InterfaceState.h"
#include "game/state/UserSettings.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/overlays/ScreenKeys.h"
#include "interface/overlays/TextInput.h"

namespace sod {

namespace Menus {
namespace {

void GreyOutScreen(const Panel_Layout& greyout) {
    ClaimWholeScreen();
    GUIPanel::Draw(greyout);
}

/// The line of a prompt, across the whole screen.
Rectangle LineRegion(const String_Layout& layout) {
    // Reaches 30 above and below the anchored line: a line at 300 covers 270 to 330.
    constexpr int kMargin = 30;
    const int middle = ToInt(LayoutCalculator::GetAnchoredPosition(layout).Y);
    return {0, middle - kMargin, LayoutCalculator::ScreenSize().X, 2 * kMargin};
}

} // namespace

bool TextField::IsHidden() const {
    return isPassword && Main::HidePassword();
}

// The added space keeps the typed text off the title's last letter.
float TextField::TitleWidth() const {
    return TextWidth(title, Language::GetTextValue(titleKey) + " ");
}

// Takes the label's margin off on both sides: a button 400 wide with a title of 100 and a label at
// 10 leaves 280.
float TextField::Room() const {
    return button.overloadedSize.X - TitleWidth() - 2 * button.Label.Location.X;
}

bool TextField::DrawButton(const std::string& value, const char* placeholderKey, bool editing, float& scale) const {
    std::string label;
    // The label stays empty here because Edit draws the line itself, with its caret.
    if (editing) {
        GreyOutScreen(greyout);
    } else {
        // A hidden value shows eight stars whatever its length, whereas Edit shows stars made from
        // the text itself.
        label = value.empty() ? Language::GetTextValue(placeholderKey)
                : IsHidden()  ? "********"
                              : ShortenEnd(button.Label, value, Room());
        button.Label.Color = button.PressedLabelColour = value.empty() ? Color::Gray : Color::White;
    }
    return GUITransactionButton::Draw(button, nullptr, label, false, scale, editing) == InputState::Clicked;
}

// The text is overwritten before the outcome is known, even when that is Cancelled. A caller that
// wants the old line back has to keep a copy.
TextField::Outcome TextField::Edit(std::string& text, bool clicked, int maxCharacters, int blinkPeriod) const {
    // A press beside the field may be one on the button that goes on with what has been typed.
    text = ReadLine(text, GUITransactionButton::GetPickRegion(button), maxCharacters, isPassword, true);
    // Escape wins when both keys are reported in one frame.
    if (Main::inputTextEscape || Main::inputTextEnter) {
        return Main::inputTextEscape ? Outcome::Cancelled : Outcome::Confirmed;
    }
    const ScopedValue afterTitle(edit.Location.X, edit.Location.X + TitleWidth());
    // Cuts the start rather than the end, so the part next to the caret stays in sight.
    const auto shorten = [this](const std::string& line) { return ShortenStart(edit, line, Room()); };
    GUIString::Draw(edit, Main::WithCaret(IsHidden() ? Stars(text) : text, BlinkCaret(blinkPeriod), shorten));
    if (PadBackReleased()) {
        return Outcome::Cancelled;
    }
    // The release that belongs to the click on the field must not count, or the field would close
    // as it opens.
    return !clicked && PointerReleased() ? Outcome::Confirmed : Outcome::Typing;
}

void TextField::DrawTitle() const {
    GUIString::Draw(title, Language::GetTextValue(titleKey));
}

void TextField::AddHintWhenOver() const {
    if (GUITransactionButton::GetPickRegion(button).Contains(Pointer())) {
        AddSelectHint();
    }
}

// The result is used as an index without a further check, so there must be at least one option;
// Spacing needs two.
int ChoiceField::IndexOf(int value) const {
    const auto found = std::ranges::find(options, value, &Option::value);
    return found != options.end() ? ToInt(found - options.begin()) : 0;
}

bool ChoiceField::DrawButton(int value, bool open, bool disabled, bool disablePressedState, float& scale) const {
    if (open) {
        GreyOutScreen(greyout);
    }
    const Option& current = options[IndexOf(value)];
    button.Label.Color = current.layout->Label.Color;
    button.PressedLabelColour = current.layout->PressedLabelColour;
    // While the list is open, its current option lies over this button, so the button's own
    // contents are held back. Parts that the layout already turns off stay off.
    const ScopedValue label(button.DrawLabel, button.DrawLabel && !open);
    const ScopedValue icon(button.DrawIcon, button.DrawIcon && !open);
    const ScopedValue divider(button.DrawDivider, button.DrawDivider && !open);

    const std::string titleText = Language::GetTextValue(titleKey);
    const std::string valueText = ShortenValue(button, Language::GetTextValue(current.labelKey), title, titleText);
    const InputState state = GUITransactionButton::Draw(button, nullptr, valueText, disabled, scale, open, false, false,
                                                        disablePressedState);
    GUIString::Draw(title, titleText);
    return state == InputState::Clicked;
}

const ChoiceField::Option* ChoiceField::DrawOptions(int value, float padding, int wrap, float& scale) const {
    AddBackHint();
    // Points into this field's own options, so the result must not be used after the field is
    // gone.
    const Option* clicked = nullptr;
    float widest = 0;
    for (const Option& option : options) {
        widest = Max(widest, TextWidth(option.layout->Label, Language::GetTextValue(option.labelKey)));
    }
    // The list is anchored on its right, so a larger X lets it grow leftward.
    const float extra = Max(widest + padding - options[0].layout->overloadedSize.X, 0.0f);
    {
        // The panel moves half as far sideways as the options do for the same widening. Its height
        // offset follows the first option that is not wrapped.
        const ScopedValue moved(backing.Location,
                                backing.Location + Vector2(extra / 2, Spacing() * ToFloat(wrap) - Shift(value)));
        const ScopedValue widened(backing.Size.X, backing.Size.X + extra);
        GUIPanel::Draw(backing);
    }

    // The layouts must be back in place before the shift is worked out again.
    const float shift = Shift(value);
    const float listHeight = Spacing() * ToFloat(options.Count());
    for (int index = 0; index < options.Count(); index++) {
        const Option& option = options[index];
        TransactionButton_Layout& layout = *option.layout;
        // With a spacing of 50, four options, a wrap of 1 and the third one current, the shift is
        // 100 and the list 200 high. The first option moves down by 100, to just below the fourth,
        // and the others move up by 100.
        const ScopedValue moved(layout.Location,
                                layout.Location + Vector2(extra, (index < wrap ? listHeight : 0) - shift));
        const ScopedValue widened(layout.overloadedSize.X, layout.overloadedSize.X + extra);
        const InputState state = GUITransactionButton::Draw(layout, nullptr, Language::GetTextValue(option.labelKey),
                                                            option.disabled, scale, option.value == value);
        // The click is remembered instead of returned at once, so that the remaining options are
        // still drawn in this frame.
        clicked = state == InputState::Clicked ? &option : clicked;
    }
    return clicked;
}

std::string ReadPrompt(const String_Layout& layout, const std::string& text, int maxCharacters, bool password) {
    Navigation().CurrentNavigationItem = nullptr;
    const std::string typed = ReadLine(text, LineRegion(layout), maxCharacters, password);
    // Cancelling by gamepad is reported through the same flag as the Escape key, so callers have
    // one thing to test. The typed text is returned all the same.
    if (PadBackReleased()) {
        Main::CloseKeyboard();
        Main::inputTextEscape = true;
    }
    return typed;
}

void DrawPrompt(const String_Layout& title, std::string_view question, const String_Layout& line,
                std::string_view text) {
    // Makes way for the drawn keyboard, as far as the screen goes.
    const int highest = Max(LineRegion(title).Top(), 0);
    // Both lines rise by the same amount, but the title does not leave the screen. If the line
    // ends at 500, the keyboard starts at 300 and the title's region at 120, the lift is 120 and
    // not 200; with no overlap it is 0.
    const float lift = ToFloat(Clamp(LineRegion(line).Bottom() - ScreenKeys::Top(), 0, highest));
    String_Layout lifted = title;
    lifted.Location.Y -= lift;
    GUIString::Draw(lifted, question);
    lifted = line;
    lifted.Location.Y -= lift;
    GUIString::Draw(lifted, Main::WithCaret(std::string(text), BlinkCaret()));
}

} // namespace Menus

} // namespace sod
