#pragma once

#include "interface/menus/settings/SettingRow.h"

/// What is set on pages other than the settings' own: journey mode's powers, and what no page offers at present.
namespace sod::UnlistedSettings {

std::span<const SettingRow> Switches();
std::span<const SettingRow> Choices();
std::span<const SettingRow> Sliders();

} // namespace sod::UnlistedSettings
