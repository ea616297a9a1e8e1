#pragma once

// The rows of journey mode's page of settings: those of the other pages, each with its power's picture.

#include "interface/menus/settings/ButtonSettings.h"
#include "interface/menus/settings/GUIPulldownSetting.h"
#include "interface/menus/settings/GUISliderSetting.h"
#include "interface/menus/settings/GUIToggleSetting.h"

namespace sod {

struct JourneyModeSettings_Layout;

class GUIJourneyButtonSetting final : public GUIOpenUIButtonSetting {
public:
    using GUIOpenUIButtonSetting::GUIOpenUIButtonSetting;

    void Draw() override;
    const SettingsOverlayListOption_Layout& GetLayout() const override;

private:
    float iconScale = 0;
};

class GUIJourneyToggleSetting final : public GUIToggleSetting {
public:
    using GUIToggleSetting::GUIToggleSetting;

    void Draw() override;
    const SettingsOverlayToggle_Layout& GetLayout() const override;
    const SettingsOverlayToggle_Layout& GetDisabledLayout() const override;

private:
    float iconScale = 0;
};

class GUIJourneyPulldownSetting final : public GUIPulldownSetting {
public:
    using GUIPulldownSetting::GUIPulldownSetting;

    void Draw() override;
    void DrawOverlay() override;

private:
    void DrawWithIcon(const std::function<void()>& drawRow);

    float iconScale = 0;
};

/// Some of these have notches: named values that appear over the slider while it is in use, and that can be pressed.
class GUIJourneySliderSetting final : public GUISliderSetting {
public:
    explicit GUIJourneySliderSetting(GUISettingID id);

    void Draw() override;
    SettingsOverlaySlider_Layout& GetLayout() const override;

private:
    struct Notch {
        TransactionButton_Layout JourneyModeSettings_Layout::* button;
        const char* labelKey;
        float value;
        /// From here on it is the one that is lit; the lowest has none.
        float JourneyModeSettings_Layout::* threshold = nullptr;
    };

    static std::span<const Notch> NotchesOf(GUISettingID id);
    void DrawNotches(bool controllerOver);
    float UpdateFade(bool controllerOver);

    float iconScale = 0;
    float notchScale = 0;
    TimeSpan lastShown;
};

} // namespace sod
