/*
 * Finds the touch control records by id and keeps track of the active profile. Records refer to
 * one another by id: a profile names its hardware configuration and a slot its style, and these
 * links are resolved through the single Styles instance at each call. ActiveProfile picks a
 * profile when none is set, and SetActiveProfile remembers its id and applies its positions to the
 * page icons and menus. The control anchors read the same active configuration, so they follow a
 * switch of profile.
 */
#include "interface/input/touch/VirtualControlsStyles.h"

#include "content/localization/Language.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/graphics/SpriteFont.h"
#include "interface/core/ControlAnchor.h"
#include "interface/layouts/PageIcons_Layout.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/layouts/VirtualInputControllerEdit_Layout.h"

namespace sod {
namespace {

using Styles = VirtualControlsStyles_Layout;
using Hardware = VirtualControlsHardwareConfiguration_Layout;
using Profile = VirtualControlsProfile_Layout;

template <class Record>
Record* FindById(List<Record>& records, std::string_view id) {
    // With duplicate ids the first record wins. The result points into the list, so writing
    // through it changes the stored record.
    Record* found = std::ranges::find(records, id, &Record::Id);
    return found != records.end() ? found : nullptr;
}

Hardware& ActiveHardware() {
    // Gives the anchors something to refer to when there is no profile or configuration. It is
    // shared, so anything written to it stays for later callers.
    static Hardware none;
    // This call may itself choose a profile, which also moves the page icons and menu buttons.
    const Profile* profile = Styles::Instance != nullptr ? Styles::Instance->ActiveProfile() : nullptr;
    Hardware* hardware = profile != nullptr ? profile->HardwareConfig() : nullptr;
    return hardware != nullptr ? *hardware : none;
}

} // namespace

Vector2& ControlAnchor::LeftControls() {
    return ActiveHardware().LeftControlsPosition;
}

Vector2& ControlAnchor::RightControls() {
    return ActiveHardware().RightControlsPosition;
}

VirtualControlsButtonConfiguration_Layout* VirtualControlsSlotTypeMapping_Layout::ButtonConfiguration() const {
    // ControlType is not consulted, so a stick's id is looked up among the buttons and normally
    // gives null.
    return Deref(Styles::Instance).GetButtonConfiguration(ControlTypeId);
}

VirtualControlsAxisConfiguration_Layout* VirtualControlsSlotTypeMapping_Layout::AxisConfiguration() const {
    return Deref(Styles::Instance).GetAxisConfiguration(ControlTypeId);
}

std::string Hardware::GetDisplayName() const {
    return EditedName.empty() ? std::string(Language::GetTextValue("Hardware." + Id)) : EditedName;
}

void Hardware::Copy(const Hardware& other) {
    // Profiles find their configuration by this id, so it has to survive the assignment, which
    // copies every other field.
    const std::string ownId = Id;
    *this = other;
    Id = ownId;
}

bool Hardware::IsSame(const Hardware& other) const {
    // Unlike Copy, this lists its fields by hand, so a new field must be added here to count as a
    // difference.
    const auto arrangement = [](const Hardware& of) {
        return std::tie(of.EditedName, of.PageControls, of.LeftPagePosition, of.LeftControlsPosition,
                        of.RightPagePosition, of.RightControlsPosition, of.SettingsPosition, of.MenuPosition, of.Slots);
    };
    return arrangement(*this) == arrangement(other);
}

void Hardware::LoadControlPositions() const {
    GUIInstance::Active->GUIPageIcons->PageControls = PageControls;
    // The two page modes have separate layouts, and only the set for this configuration's mode is
    // moved.
    const bool bottom = PageControls == GUIPageIcons::PageControlsType::Bottom;
    Settings_Layout& settings = Deref(Settings_Layout::InstanceNormal);
    PageIcons_Layout& icons = Deref(PageIcons_Layout::Instance);
    (bottom ? settings.SettingsButton_Horizontal : settings.SettingsButton).Location = SettingsPosition;
    (bottom ? icons.LeftMenuButton_Horizontal : icons.LeftMenuButton).Location = MenuPosition;
    (bottom ? icons.LeftItems_Horizontal : icons.LeftItems).FirstItemLocation = LeftPagePosition;
    (bottom ? icons.RightItems_Horizontal : icons.RightItems).FirstItemLocation = RightPagePosition;
}

Hardware* Profile::HardwareConfig() const {
    return Deref(Styles::Instance).GetHardwareConfiguration(Hardware);
}

bool Profile::HasProfileMapping() const {
    return std::ranges::count(Controls, TouchAction::ProfileSwitch, &VirtualControlsBinding_Layout::Action) > 0;
}

std::string Profile::GetDisplayName() const {
    return EditedName.empty() ? std::string(Language::GetTextValue("VCProfileName." + Id)) : EditedName;
}

std::string Profile::GetDisplayName(float maxWidth) const {
    const String_Layout& label = VirtualInputControllerEdit_Layout::Instance->EditControlWidgets.Profile1.Label;
    const auto fits = [&](const std::string& text) {
        return label.GetFont().MeasureString(text, label.Scale).X <= maxWidth;
    };
    std::string name = GetDisplayName();
    if (fits(name)) {
        return name;
    }
    // The dots are measured along with the name. If even "..." is too wide, the loop ends at an
    // empty name and the dots are returned anyway.
    while (!name.empty() && !fits(name + "...")) {
        engine::EraseLastCharacter(name);
    }
    return name + "...";
}

void Profile::Copy(const Profile& other) {
    // Hardware is left alone along with the id, so the profile keeps using its own configuration.
    EditedName = other.EditedName;
    Controls = other.Controls;
}

bool Profile::IsSame(const Profile& other) const {
    constexpr auto kAction = &VirtualControlsBinding_Layout::Action;
    // Actions are compared by position and slot ids are ignored: Jump, Heal differs from Heal,
    // Jump, and so do lists of unequal length.
    return EditedName == other.EditedName && std::ranges::equal(Controls, other.Controls, {}, kAction, kAction);
}

Hardware* Styles::GetHardwareConfiguration(std::string_view id) {
    return FindById(HardwareStyles, id);
}

VirtualControlsButtonConfiguration_Layout* Styles::GetButtonConfiguration(std::string_view id) {
    return FindById(ButtonTypes, id);
}

VirtualControlsAxisConfiguration_Layout* Styles::GetAxisConfiguration(std::string_view id) {
    return FindById(AxisTypes, id);
}

Profile* Styles::GetProfile(std::string_view id) {
    return FindById(Profiles, id);
}

Profile* Styles::ActiveProfile() {
    // Null means "choose again", which LoadConfiguration relies on to have freshly read positions
    // applied. An unknown last id falls back to the first profile.
    if (_activeProfile == nullptr && !Profiles.empty()) {
        Profile* lastUsed = GetProfile(LastUsedProfile);
        SetActiveProfile(lastUsed != nullptr ? lastUsed : &Profiles.First());
    }
    return _activeProfile;
}

void Styles::SetActiveProfile(Profile* profile) {
    _activeProfile = profile;
    // Clearing the profile keeps LastUsedProfile, so the next ActiveProfile call returns to the
    // same one if it still exists.
    if (profile == nullptr) {
        return;
    }
    LastUsedProfile = profile->Id;
    if (const Hardware* hardware = profile->HardwareConfig()) {
        hardware->LoadControlPositions();
    }
}

} // namespace sod
