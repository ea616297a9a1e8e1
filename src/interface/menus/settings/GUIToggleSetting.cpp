/*
 * Draws a switch as a title button with two labelled sides, and turns it over when the button is
 * clicked. The row holds no state of its own: GetSelected asks the setting's entry in SettingTable
 * each time, and Toggle writes the opposite through the same entry. An id without an entry reads
 * as off, has empty texts for its sides and ignores Toggle and Set.
 */
#include "interface/menus/settings/GUIToggleSetting.h"

#include "game/state/LocalUserGameState.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/SettingTable.h"

namespace sod {

using namespace Menus;

namespace {

// Option 0 is the text of the on side and 1 that of the off side, whereas Toggle passes 1 to turn
// on and 0 to turn off. A setting that lists options must have both; one that lists none uses the
// usual key.
std::string OptionText(GUISettingID id, int option, const char* usualKey) {
    const SettingRow* setting = SettingTable::FindSwitch(id);
    if (setting == nullptr) {
        return "";
    }
    return Language::GetTextValue(setting->options.count > 0 ? setting->options.list[option].titleKey : usualKey);
}

} // namespace

const SettingsOverlayToggle_Layout& GUIToggleSetting::GetLayout() const {
    return SettingsOverlay_Layout::Instance->ToggleTemplate;
}

const SettingsOverlayToggle_Layout& GUIToggleSetting::GetDisabledLayout() const {
    return SettingsOverlay_Layout::Instance->DisabledToggleTemplate;
}

float GUIToggleSetting::GetElementHeight() const {
    return GetLayout().ElementSpacing;
}

std::string GUIToggleSetting::GetOption() const {
    if (_id == GUISettingID::ExperimentalBatching) {
        // A developer's switch, which is not translated.
        return "Incremental batching";
    }
    const SettingRow* setting = SettingTable::FindSwitch(_id);
    return setting != nullptr ? Language::GetTextValue(setting->titleKey) : "";
}

std::string GUIToggleSetting::GetOptionOn() const {
    return OptionText(_id, 0, "Mobile.ToggleSettingOn");
}

std::string GUIToggleSetting::GetOptionOff() const {
    return OptionText(_id, 1, "Mobile.ToggleSettingOff");
}

bool GUIToggleSetting::GetSelected() const {
    const SettingRow* setting = SettingTable::FindSwitch(_id);
    return setting != nullptr && setting->IsOn();
}

void GUIToggleSetting::Toggle() const {
    if (const SettingRow* setting = SettingTable::FindSwitch(_id)) {
        setting->value.set(setting->IsOn() ? 0 : 1);
    }
}

// Toggles only on a difference, so a repeated call does not write again.
void GUIToggleSetting::Set(bool on) const {
    if (GetSelected() != on) {
        Toggle();
    }
}

void GUIToggleSetting::Draw() {
    // MapEnabled can be switched only while Main::gameMenu() holds, even if the page allows it.
    const bool disabled =
        Gui().GUISettingsOverlay->IsDisabled(_id) || (_id == GUISettingID::MapEnabled && !Main::gameMenu());
    const SettingsOverlayToggle_Layout& layout = disabled ? GetDisabledLayout() : GetLayout();
    const InputState state =
        GUITransactionButton::Draw(layout.ToggleButton, nullptr, GetOption(), disabled, scale, false, PadActive());
    if (state == InputState::Clicked && AcceptClick()) {
        Toggle();
    }
    if (state != InputState::None) {
        AddSelectHint();
    }

    // Read after the click is handled, so that the sides drawn below already show the new state.
    const bool on = GetSelected();
    GUIPanel::Draw(on ? layout.Option2Disabled : layout.Option1Disabled);
    // Drawn second, so the chosen side lies on top wherever the two panels overlap.
    GUIPanel::Draw(on ? layout.Option1Enabled : layout.Option2Enabled);
    GUIString::Draw(layout.Option1Label, GetOptionOn(),
                    on ? layout.Option1Label.Color : layout.Option1DisabledLabelColour);
    GUIString::Draw(layout.Option2Label, GetOptionOff(),
                    on ? layout.Option2DisabledLabelColour : layout.Option2Label.Color);
}

} // namespace sod
