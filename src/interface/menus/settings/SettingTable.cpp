/*
 * Finds setting rows by id, and carries the kept settings and the cursor colours between the
 * preferences and the live variables. Load and Save walk the same three page tables through
 * ForEachStored, then the same colour array. The unlisted rows take part only in the searches by
 * kind, so they are neither loaded nor saved here.
 */
#include "interface/menus/settings/SettingTable.h"

#include "framework/platform/users/LocalUsers.h"
#include "game/saves/Preferences.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/UnlistedSettings.h"

namespace sod {

using Menus::Gui;

namespace {

using enum SettingRow::Guests;

// Tables are searched in the order given and the first match wins, so a page's row comes before an
// unlisted one with the same id. The result points into the table itself, which must therefore
// outlive it.
const SettingRow* Find(std::initializer_list<std::span<const SettingRow>> tables, GUISettingID id) {
    for (const auto table : tables) {
        if (const auto row = std::ranges::find(table, id, &SettingRow::id); row != table.end()) {
            return &*row;
        }
    }
    return nullptr;
}

// For another user the shared rows are skipped on loading too, so joining does not overwrite the
// value that is already in force.
template <class Visit>
void ForEachStored(Visit visit) {
    for (const auto table : {SettingTable::Switches(), SettingTable::Choices(), SettingTable::Sliders()}) {
        // What all users of the device share is the first user's to keep.
        for (const SettingRow& row : table) {
            if (row.guests != Share || Main::IsPrimaryUser()) {
                visit(row);
            }
        }
    }
}

} // namespace

// The key is only a prefix: the red of the first entry is kept as "MKColorR".
constexpr CursorColour kCursorColours[4] = {
    {"MKColor", Main::mouseColor, &GUIInstance::mouseHSL, Color(255, 50, 95), false},
    {"MKBorderColor", Main::MouseBorderColor, &GUIInstance::mouseBorderHSL, Color(255, 255, 255, 64), true},
    {"ControllerColor", Main::ControllerColor, &GUIInstance::controllerHSL, Color::White, false},
    {"ControllerBorderColor", Main::ControllerBorderColor, &GUIInstance::controllerBorderHSL, Color(0, 0, 0, 0), true},
};

namespace SettingTable {

const SettingRow* FindStored(GUISettingID id) {
    return Find({Switches(), Choices(), Sliders()}, id);
}

const SettingRow* FindSwitch(GUISettingID id) {
    return Find({Switches(), UnlistedSettings::Switches()}, id);
}

const SettingRow* FindChoice(GUISettingID id) {
    return Find({Choices(), UnlistedSettings::Choices()}, id);
}

const SettingRow* FindSlider(GUISettingID id) {
    return Find({Sliders(), UnlistedSettings::Sliders()}, id);
}

void Load(const Preferences& settings) {
    ForEachStored([&](const SettingRow& row) { row.Load(settings); });
    for (const auto& [key, colour, hsl, usual, isBorder] : kCursorColours) {
        const std::string name = key;
        // The whole colour is set first, because the file holds no alpha for a cursor's body: that
        // channel has to come from the usual colour instead of staying as it was.
        colour() = usual;
        colour().R = settings.Get(name + "R", usual.R);
        colour().G = settings.Get(name + "G", usual.G);
        colour().B = settings.Get(name + "B", usual.B);
        if (isBorder) {
            colour().A = settings.Get(name + "A", usual.A);
        }
        // The value kept beside the colour belonged to the one before this load, so it is replaced
        // by -1 in each part.
        Gui().*hsl = Vector3(-1.0f, -1.0f, -1.0f);
    }
}

// Writes the same keys that Load reads. The hue kept beside a colour is not written, so that of a
// grey does not survive saving and loading.
void Save(Preferences& settings) {
    ForEachStored([&](const SettingRow& row) { row.Save(settings); });
    for (const auto& [key, colour, hsl, usual, isBorder] : kCursorColours) {
        const std::string name = key;
        settings.Put(name + "R", colour().R);
        settings.Put(name + "G", colour().G);
        settings.Put(name + "B", colour().B);
        if (isBorder) {
            settings.Put(name + "A", colour().A);
        }
    }
}

} // namespace SettingTable

} // namespace sod
