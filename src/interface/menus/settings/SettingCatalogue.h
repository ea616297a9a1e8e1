#pragma once

// Which settings there are, where they are offered, and what they go back to.

#include "interface/menus/settings/GUISettingEntry.h"

namespace sod {

namespace SettingCatalogue {

/// A row for every setting of the settings pages.
SettingEntries CreateRows();
bool IsHidden(GUISettingID id);
/// While the page of that category is shown.
bool IsDisabled(GUISettingID id, SettingsOverlayOptionCategories_Layout::Category shown);
/// Does nothing for a row that stores nothing.
void ResetSetting(GUISettingID id);

} // namespace SettingCatalogue

} // namespace sod
