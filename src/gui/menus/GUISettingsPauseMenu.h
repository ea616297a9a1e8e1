/*
 * Holds one flag, which Page::MenuCoversPages reads along with the settings menu's visibility.
 */
#pragma once

namespace sod {

class GUISettingsPauseMenu {
public:
    bool Enabled = false;
};

} // namespace sod
