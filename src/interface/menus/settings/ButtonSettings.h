#pragma once

// Rows of the settings that do something, where the others hold a value.

#include "interface/menus/settings/GUISettingEntry.h"

namespace sod {

struct SettingsOverlayListOption_Layout;
struct TransactionButton_Layout;

class GUIButtonSetting : public GUISettingEntry {
public:
    using GUISettingEntry::GUISettingEntry;

protected:
    /// The caption names the action, and may be null. True when the row is to act.
    bool DrawButtons(const TransactionButton_Layout& button, const char* titleKey,
                     const TransactionButton_Layout& caption, const char* captionKey, bool disabled);
};

/// Opens a web page, whose address is in the layout.
class GUILinkButtonSetting : public GUIButtonSetting {
public:
    using GUIButtonSetting::GUIButtonSetting;

    void Draw() override;
    float GetElementHeight() const override;
    std::string Link() const;
};

/// Opens another page or screen, or acts once.
class GUIOpenUIButtonSetting : public GUIButtonSetting {
public:
    using GUIButtonSetting::GUIButtonSetting;

    void Draw() override;
    float GetElementHeight() const override;
    virtual const SettingsOverlayListOption_Layout& GetLayout() const;
    void OpenUI() const;
};

} // namespace sod
