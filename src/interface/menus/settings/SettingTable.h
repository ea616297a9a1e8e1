#pragma once

// The settings of the pages and of config.json, a row to each, and the few rows of other pages.

#include "interface/menus/settings/SettingRow.h"

namespace sod {

class GUIInstance;

namespace SettingTable {

// What the settings' pages offer and config.json keeps.
std::span<const SettingRow> Switches();
std::span<const SettingRow> Choices();
std::span<const SettingRow> Sliders();

/// Null for a row that keeps nothing.
const SettingRow* FindStored(GUISettingID id);

// Any page's; null for a setting of another kind.
const SettingRow* FindSwitch(GUISettingID id);
const SettingRow* FindChoice(GUISettingID id);
const SettingRow* FindSlider(GUISettingID id);

/// Gives every setting what the file holds, or else what is usual.
void Load(const Preferences& settings);
void Save(Preferences& settings);

} // namespace SettingTable

/// A colour of a cursor, which the sliders of a page of its own edit. Fingers and gamepads share their cursor's.
struct CursorColour {
    /// Its channels' names in config.json begin with this.
    const char* key;
    Color& (*colour)();
    /// Kept beside the colour, which would forget its hue when grey.
    Vector3 GUIInstance::* hsl;
    Color usual;
    /// Only a border can be transparent.
    bool isBorder;
};

/// The mouse's and then the gamepad's, each followed by its border's.
extern const CursorColour kCursorColours[4];

} // namespace sod
