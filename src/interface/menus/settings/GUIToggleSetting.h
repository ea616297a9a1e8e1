#pragma once

#include "interface/menus/settings/GUISettingEntry.h"

namespace sod {

struct SettingsOverlayToggle_Layout;

/// A setting that is on or off. One that is not known is off, and stays so.
class GUIToggleSetting : public GUISettingEntry {
public:
    using GUISettingEntry::GUISettingEntry;

    void Draw() override;
    float GetElementHeight() const override;
    virtual const SettingsOverlayToggle_Layout& GetLayout() const;
    virtual const SettingsOverlayToggle_Layout& GetDisabledLayout() const;

    // The title, and the texts of the two sides.
    std::string GetOption() const;
    std::string GetOptionOn() const;
    std::string GetOptionOff() const;

    bool GetSelected() const;
    void Toggle() const;
    void Set(bool on) const;
};

} // namespace sod
