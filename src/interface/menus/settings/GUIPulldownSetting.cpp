/*
 * Draws a settings row whose value is picked from a list that opens over the page. While closed,
 * Draw shows the button, and a click leads to OpenOptions, which places the list and works out
 * which option each slot shows. While open, Draw only asks for the overlay, and DrawOverlay draws
 * the list, takes the choice and closes it. The slot order lies in Gui().optionRedirection, which
 * is not the row's own, so the row relies on it only while displayOptions is set.
 */
#include "interface/menus/settings/GUIPulldownSetting.h"

#include "content/ids/SoundKinds.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerInputButton.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/settings/SettingChoices.h"

namespace sod {

using namespace Menus;

namespace {

// Must match the distance between option slots in the layout, since the list is moved by whole
// multiples of it to keep a slot over the row.
constexpr float kSlotHeight = 40;
constexpr Vector2 kBackingMargin{4.0f, 4.0f};

SettingsOverlayPulldown_Layout& Template() {
    return SettingsOverlay_Layout::Instance->PulldownTemplate;
}

std::string ValueOf(const SettingChoice& choice) {
    return choice.options.IndexInRange(choice.current) ? choice.options[choice.current] : "";
}

/// The top-left and bottom-right corners of the backing of so many slots, before the list is moved.
std::pair<Vector2, Vector2> ListCorners(int count) {
    const Rectangle first = GUITransactionButton::GetRegion(Template().Option1);
    // Needs a count of at least 1: for 0 it would ask for slot -1. Draw opens no list without
    // options.
    const Rectangle last = GUITransactionButton::GetRegion(Deref(Template().GetOption(count - 1)));
    return {first.TopLeft() - kBackingMargin + Template().PulldownBackingTLOffset,
            last.TopLeft() + last.Size() + kBackingMargin + Template().PulldownBackingBROffset};
}

/// The glyphs of a kind of pad, in the button that was drawn last.
void DrawFaceButtons(int scheme, Vector2 offset = {}) {
    using enum LinkedControlType;
    SettingsOverlay_Layout& page = *SettingsOverlay_Layout::Instance;
    const std::pair<TransactionButton_Layout*, LinkedControlType> faces[] = {
        {&page.PulldownLBOption, LB},           {&page.PulldownLTOption, LT},
        {&page.PulldownRBOption, RB},           {&page.PulldownRTOption, RT},
        {&page.PulldownAction1Option, Action1}, {&page.PulldownAction2Option, Action2},
        {&page.PulldownAction3Option, Action3}, {&page.PulldownAction4Option, Action4}};
    const ScopedValue cell(ControlAnchor::_gridItemRegion(), ControlAnchor::_buttonRegion());
    for (const auto& [layout, control] : faces) {
        const ScopedValue moved(layout->Location, layout->Location + offset);
        Rectangle glyph;
        Texture2D* sheet = GUIControllerInputButton::GetButtonTexureInformation(control, glyph, scheme);
        float scale = 1;
        GUITransactionButton::Draw(*layout, sheet, glyph, "", false, scale, std::nullopt, false, false, false, true);
    }
}

} // namespace

// An empty callback makes the row use the settings overlay instead, so only a row shown elsewhere
// has to supply them.
GUIPulldownSetting::GUIPulldownSetting(GUISettingID id, ActivateOverlay activate, DeactivateOverlay deactivate,
                                       RegisterOverlay registerOverlay)
    : GUISettingEntry(id), activateOverlayCallback(std::move(activate)),
      deactivateOverlayCallback(std::move(deactivate)), registerOverlayCallback(std::move(registerOverlay)) {}

float GUIPulldownSetting::GetElementHeight() const {
    return Template().ElementSpacing;
}

std::string GUIPulldownSetting::GetTitle() const {
    return ChoiceOf(_id).title;
}

int GUIPulldownSetting::GetNumberOfOptions() const {
    return ChoiceOf(_id).options.Count();
}

std::string GUIPulldownSetting::GetValue() const {
    return ValueOf(ChoiceOf(_id));
}

// Slots count down the list as drawn, options as the setting numbers them. They can differ only
// while the list is open; closed, the number passes through unchanged.
int GUIPulldownSetting::OptionIn(int slot) const {
    return displayOptions ? Gui().optionRedirection[slot] : slot;
}

std::string GUIPulldownSetting::GetOption(int index) const {
    const SettingChoice choice = ChoiceOf(_id);
    return choice.options.IndexInRange(OptionIn(index)) ? choice.options[OptionIn(index)] : "";
}

void GUIPulldownSetting::SetOption(int index) const {
    if (const SettingChoice choice = ChoiceOf(_id); choice.options.IndexInRange(OptionIn(index))) {
        choice.choose(OptionIn(index));
    }
}

void GUIPulldownSetting::Draw() {
    if (displayOptions) {
        RequestOverlay();
        return;
    }
    const SettingChoice choice = ChoiceOf(_id);
    const InputState state = DrawButton(choice);
    if (state == InputState::Clicked && !choice.options.empty()) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        OpenOptions(choice.options.IndexInRange(choice.current) ? choice.current : 0, choice.options.Count());
    } else if (state != InputState::None) {
        AddSelectHint();
    }
}

void GUIPulldownSetting::DrawOverlay() {
    const SettingChoice choice = ChoiceOf(_id);
    // A pad may have been unplugged from under its option.
    if (!displayOptions || choice.options.Count() != Gui().optionRedirection.Count()) {
        // The order was built for the former count, so its entries may lie past the end of a
        // shorter list.
        CloseOptions();
        return;
    }
    // Lifted while the row draws its own list, whose buttons would otherwise be blocked too, and
    // set again once they are done.
    _optionsBlocker.SetActive(false);
    ClaimWholeScreen();
    GUIPanel::Draw(Template().PulldownGreyout);
    DrawButton(choice);
    AddSelectHint();
    AddBackHint();
    DrawOptions(choice);

    _optionsBlocker.SetActive(true);
    // displayOptions is tested again because DrawOptions may have just closed the list; the same
    // release would otherwise play the sound twice. A release that chose no option closes the list
    // without a change.
    if (displayOptions && (EscapeReleased() || PadBackReleased() || PointerReleased())) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        CloseOptions();
    }
}

InputState GUIPulldownSetting::DrawButton(const SettingChoice& choice) {
    const SettingsOverlayPulldown_Layout& layout = Template();
    const bool disabled = Gui().GUISettingsOverlay->IsDisabled(_id);
    const std::string value = ShortenValue(layout.PulldownButton, ValueOf(choice), layout.PulldownTitle, choice.title);
    const InputState state = GUITransactionButton::Draw(layout.PulldownButton, nullptr, value, disabled, scale,
                                                        displayOptions, PadActive(), false, displayOptions);
    GUIString::Draw(layout.PulldownTitle, choice.title,
                    disabled ? layout.DisabledPulldownLabelColour : layout.PulldownTitle.Color);
    if (_id == GUISettingID::ControllerDeviceFace) {
        DrawFaceButtons(GUIControllerHardwareProfile::ActiveScheme,
                        SettingsOverlay_Layout::Instance->PulldownMainButtonOffset);
    }
    return state;
}

void GUIPulldownSetting::DrawOptions(const SettingChoice& choice) {
    constexpr float kTextMargins = 16;
    SettingsOverlayPulldown_Layout& layout = Template();
    const bool faces = _id == GUISettingID::ControllerDeviceFace;
    float needed = faces ? ToFloat(SettingsOverlay_Layout::Instance->PulldownButtonLineWidth) : 0;
    for (const std::string& option : choice.options) {
        needed = Max(needed, TextWidth(layout.Option1.Label, option) + kTextMargins);
    }
    const float usualWidth = layout.Option1.overloadedSize.X;
    // With a usual width of 200, a text 230 wide needs 246 and also gets the extra padding; one
    // 180 wide needs 196 and stays at 200.
    const float width = needed > usualWidth ? needed + layout.PulldownButtonExtraPadding : usualWidth;

    // The slots are anchored by their right edges.
    const auto [topLeft, bottomRight] = ListCorners(choice.options.Count());
    GUIPanel::DrawAtPosition(layout.PulldownBacking, topLeft + Vector2(-width, _offset),
                             bottomRight - topLeft + Vector2(width - usualWidth, 0.0f));
    for (int slot = 0; slot < choice.options.Count() && displayOptions; slot++) {
        TransactionButton_Layout& button = Deref(layout.GetOption(slot));
        // The layout is shared, so the shift and the width last only for this slot; kept, the
        // shift would add up with every frame.
        const ScopedValue moved(button.Location, button.Location + Vector2(width, _offset));
        const ScopedValue widened(button.overloadedSize.X, width);
        const int option = OptionIn(slot);
        const InputState state =
            GUITransactionButton::Draw(button, nullptr, choice.options[option], false, scale, option == choice.current);
        if (faces) {
            DrawFaceButtons(option);
        }
        if (state == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            // Must come before CloseOptions: once closed, OptionIn returns the slot itself, and a
            // rotated list would store the wrong option.
            SetOption(slot);
            CloseOptions();
        }
    }
}

void GUIPulldownSetting::OpenOptions(int current, int count) {
    GUISettingsOverlay& page = *Gui().GUISettingsOverlay;
    Rectangle cell = ControlAnchor::_gridItemRegion();
    const float scrolledBefore = page.ScrollOffset;
    page.UpdateScroll(_id);
    // The cell was measured before the scroll: if ScrollOffset goes from 100 to 130, it moves up
    // by 30.
    cell.Y += ToInt(scrolledBefore - page.ScrollOffset);
    const ScopedValue scrolledCell(ControlAnchor::_gridItemRegion(), cell);

    // A list that would leave the screen is moved back by whole slots, and its options are rotated to match.
    const auto [topLeft, bottomRight] = ListCorners(count);
    const float overRow = -kSlotHeight * ToFloat(current);
    const auto slotsIn = [](float overhang) { return Max(ToInt(std::ceil(overhang / kSlotHeight)), 0); };
    const int below = slotsIn(bottomRight.Y + overRow - ToFloat(LayoutCalculator::ScreenSize().Y));
    // Positive moves the list up, negative down. An overhang of 50 at the bottom gives 2 slots,
    // one of 30 at the top gives -1. When both ends stick out, the bottom decides.
    const int rotation = below > 0 ? below : -slotsIn(-(topLeft.Y + overRow));
    _offset = overRow - kSlotHeight * ToFloat(rotation);
    List<int>& order = Gui().optionRedirection;
    order.Clear();
    for (int slot = 0; slot < count; slot++) {
        // With 5 options, current 0 and rotation 2, the slots show 3, 4, 0, 1, 2, so the current
        // option still lies over the row. Adding count keeps the index from being negative, as -2
        // % 5 is -2 in C++.
        order.Add(((slot - rotation) % count + count) % count);
    }

    selectedPosition = order.IndexOf(current);
    if (activateOverlayCallback) {
        activateOverlayCallback(*this, cell, selectedPosition, _offset);
    } else {
        page._controllerInput.ActivateOverlay(*this, cell, selectedPosition, _offset);
    }
    displayOptions = true;
    _optionsBlocker.Register([this](Vector2) { return IsOverOptions(); });
}

void GUIPulldownSetting::RequestOverlay() {
    if (registerOverlayCallback) {
        registerOverlayCallback(*this, ControlAnchor::_gridItemRegion());
    } else {
        Gui().GUISettingsOverlay->RegisterOverlay(*this, ControlAnchor::_gridItemRegion());
    }
}

// Reopens the list around the option in the given slot, without storing it as the value. The
// option is read first, because after closing OptionIn no longer uses the slot order.
void GUIPulldownSetting::RefreshInputRegion(int slot) {
    const int focused = OptionIn(slot);
    CloseOptions();
    OpenOptions(focused, GetNumberOfOptions());
    RequestOverlay();
}

// Only a call that finds the list open does anything, so the overlay and the blocker are released
// once for each opening, whichever path closes it.
void GUIPulldownSetting::CloseOptions() {
    if (!std::exchange(displayOptions, false)) {
        return;
    }
    if (deactivateOverlayCallback) {
        deactivateOverlayCallback();
    } else {
        Gui().GUISettingsOverlay->_controllerInput.DeactivateOverlay();
    }
    _optionsBlocker.Unregister();
}

// Treats the whole screen as covered while the settings are visible. Once they are gone it closes
// the list itself, so that a list no longer drawn does not go on blocking input.
bool GUIPulldownSetting::IsOverOptions() {
    if (Gui().GUISettings->Visible()) {
        return true;
    }
    SoundEngine::PlaySound(SoundID::MenuTick);
    CloseOptions();
    return false;
}

} // namespace sod
