#include "interface/menus/settings/GUISliderSetting.h"

#include "content/localization/DecimalSign.h"
#include "framework/platform/QelPlatform.h"
#include "game/creative/CreativePowerManager.h"
#include "game/state/DeviceSettings.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/Weather.h"
#include "interface/core/ControlAnchor.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"

namespace sod {

using namespace Menus;
using GUISlider::ScaleValue;

namespace {

using Id = GUISettingID;
using namespace CreativePowers;

constexpr int kMillisecondsPerMinute = 60'000;

struct Scale {
    Id id;
    const char* titleKey;
    int steps;
    float (*get)();
    void (*set)(float value);
    std::string (*text)();
};

std::string Percent(float fraction) {
    return fmt::format("{}%", ToInt(Round(fraction * 100)));
}

std::string Times(float factor) {
    return Language::WithDecimalSign(fmt::format("x{:.2f}", factor));
}

/// A fraction that is shown as a percentage, and that starts at `OffsetPercent`.
template <float& (*Variable)(), int OffsetPercent = 0>
constexpr Scale Percentage(Id id, const char* titleKey) {
    return {id,
            titleKey,
            100,
            [] { return Variable() - OffsetPercent / 100.0f; },
            [](float value) { Variable() = value + OffsetPercent / 100.0f; },
            [] { return Percent(Variable()); }};
}

template <int& (*Variable)()>
constexpr Scale TooltipSeconds(Id id, const char* titleKey) {
    return {id,
            titleKey,
            15,
            [] { return GUISlider::CalculateValue(Variable(), 0, 15); },
            [](float value) { Variable() = ScaleValue(value, 0, 15); },
            [] { return Language::GetTextValue("Mobile.TooltipTime", Variable()); }};
}

/// In hundredths of a second, from five upward.
template <float GUIControllerNavigationController::* Delay, int Steps>
constexpr Scale StickDelay(Id id, const char* titleKey) {
    return {id,
            titleKey,
            Steps,
            [] { return (Navigation().*Delay * 100 - 5) / Steps; },
            [](float value) { Navigation().*Delay = ToFloat(ScaleValue(value, 5, 5 + Steps)) / 100; },
            [] { return Language::GetTextValue("Mobile.TooltipTime", Navigation().*Delay); }};
}

template <class Kind>
Kind& Power() {
    return CreativePowerManager::Instance().GetPower<Kind>();
}

template <class Kind>
constexpr Scale PowerScale(Id id, const char* titleKey, int steps, std::string (*text)()) {
    const auto push = [](float value) {
        Power<Kind>().SetValueKeyboard(value);
        Power<Kind>().AttemptPushingChange();
    };
    return {id, titleKey, steps, [] { return Power<Kind>().GetSliderValue(); }, push, text};
}

float& TouchAim() {
    return Gui().GUIVirtualInputController->TouchAimSensitivity;
}

float& ControllerAim() {
    return Gui().GUIVirtualInputController->ControllerAimSensitivity;
}

void SetParallax(float value) {
    Main::bgScroll() = ScaleValue(value, 0, 100);
    Main::caveParallax() = 1 - ToFloat(Main::bgScroll()) / 500;
}

// The left half of the slider runs from 0 to 1, and the right half on to 10.
float ScrollPosition() {
    const float sensitivity = Main::ScrollSensitivity();
    return sensitivity > 1 ? (sensitivity - 1) / 18 + 0.5f : sensitivity / 2;
}

void SetScrollPosition(float value) {
    Main::ScrollSensitivity() = value > 0.5f ? (value - 0.5f) * 18 + 1 : value * 2;
}

std::string WindText() {
    const int speed = ToInt(Main::windSpeedCurrent * 50);
    return speed == 0 ? "" : Language::GetTextValue(speed < 0 ? "GameUI.EastWind" : "GameUI.WestWind", Abs(speed));
}

std::string SpawnRateText() {
    const auto& power = Power<SpawnRateSliderPerPlayerPower>();
    return Times(power.GetShouldDisableSpawnsFor(Main::myPlayer())
                     ? 0
                     : power.RemapSliderValueToPowerValue(power.GetSliderValue()));
}

int AutoSaveMinutes() {
    return Main::AutoSaveWorldTime / kMillisecondsPerMinute;
}

constexpr Scale kScales[] = {
    Percentage<Main::soundVolume>(Id::Sound, "LegacyMenu.98"),
    Percentage<Main::ambientVolume>(Id::Ambient, "LegacyMenu.119"),
    Percentage<Main::musicVolume>(Id::Music, "LegacyMenu.99"),
    TooltipSeconds<Main::inventoryTooltipTime>(Id::TooltipTime, "Mobile.ItemTooltipFadeTitle"),
    TooltipSeconds<Main::tooltipTime>(Id::TooltipFadeTime, "Mobile.TooltipFadeTitle"),
    {Id::Parallex, "Mobile.ParallaxTitle", 100, [] { return ToFloat(Main::bgScroll()) / 100; }, SetParallax,
     [] { return fmt::format("{}%", Main::bgScroll()); }},
    Percentage<TouchAim, 50>(Id::TouchAimSensitivity, "Mobile.TouchAimSensitivityTitle"),
    Percentage<ControllerAim, 50>(Id::ControllerAimSensitivity, "Mobile.ControllerAimSensitivityTitle"),
    StickDelay<&GUIControllerNavigationController::NavigationDelay, 45>(Id::ControllerInterfaceMovementDelay,
                                                                        "Mobile.ControllerInterfaceMovementDelayTitle"),
    StickDelay<&GUIControllerNavigationController::NavigationRepeatDelay, 95>(
        Id::ControllerInterfaceMovementRepeatDelay, "Mobile.ControllerInterfaceMovementRepeatDelayTitle"),
    PowerScale<ModifyTimeRate>(Id::TimeSpeed, "Mobile.TimeSpeedTitle", 24,
                               [] { return fmt::format("x{}", Power<ModifyTimeRate>().TargetTimeRate); }),
    PowerScale<ModifyWindDirectionAndStrength>(Id::WindDirection, "Mobile.WindDirectionTitle", 100, WindText),
    PowerScale<ModifyRainPower>(Id::RainIntensity, "Mobile.RainIntensityTitle", 100,
                                [] { return Percent(Main::maxRaining); }),
    PowerScale<SpawnRateSliderPerPlayerPower>(Id::SpawnRate, "Mobile.SpawnRateTitle", 100, SpawnRateText),
    PowerScale<DifficultySliderPower>(
        Id::WorldDifficulty, "Mobile.WorldDifficultyTitle", 100,
        [] { return Times(Power<DifficultySliderPower>().StrengthMultiplierToGiveNPCs); }),
    {Id::AutoSaveFrequency, "Mobile.AutoSaveFrequencyTitle", 29,
     [] { return GUISlider::CalculateValue(AutoSaveMinutes(), 1, 30); },
     [](float value) { Main::AutoSaveWorldTime = ScaleValue(value, 1, 30) * kMillisecondsPerMinute; },
     [] { return Language::GetTextValue("Mobile.AutoSaveTime", AutoSaveMinutes()); }},
    {Id::ScrollSensitivity, "Mobile.ScrollSensitivity", 100, ScrollPosition, SetScrollPosition,
     [] { return Times(Main::ScrollSensitivity()); }},
};

float& ChannelOf(Vector3& hsl, CursorColourPart::Channel channel) {
    return channel == CursorColourPart::Hue ? hsl.X : channel == CursorColourPart::Saturation ? hsl.Y : hsl.Z;
}

} // namespace

std::optional<CursorColourPart> CursorColourPart::Of(GUISettingID id) {
    // Each cursor has eight ids in a row: its page's, three for its colour and four for its border.
    constexpr int kIdsPerCursor = 8;
    constexpr int kFirstOfBorder = 4;
    const int place = (static_cast<int>(id) - static_cast<int>(Id::MouseCursor)) % kIdsPerCursor;
    if (id < Id::MouseCursor || id > Id::TouchCursorBorderO || place == 0) {
        return std::nullopt;
    }

    GUIInstance& gui = Gui();
    const bool border = place >= kFirstOfBorder;
    const auto channel = static_cast<Channel>(place - (border ? kFirstOfBorder : 1));
    if (id < Id::ControllerCursor) {
        return border ? CursorColourPart{Main::MouseBorderColor(), gui.mouseBorderHSL, Color(255, 255, 255, 64), true,
                                         channel}
                      : CursorColourPart{Main::mouseColor(), gui.mouseHSL, Color(255, 50, 95), false, channel};
    }
    return border ? CursorColourPart{Main::ControllerBorderColor(), gui.controllerBorderHSL, Color(0, 0, 0, 0), true,
                                     channel}
                  : CursorColourPart{Main::ControllerColor(), gui.controllerHSL, Color::White, false, channel};
}

Vector3& CursorColourPart::GetHSL() const {
    if (hsl.X < 0 && hsl.Y < 0 && hsl.Z < 0) {
        hsl = Main::rgbToHsl(colour);
    }
    return hsl;
}

float CursorColourPart::Value() const {
    return channel == Opacity ? ToFloat(colour.A) / 255 : ChannelOf(GetHSL(), channel);
}

void CursorColourPart::SetValue(float value) const {
    if (channel == Opacity) {
        colour.A = ToByte(ScaleValue(value, 0, 255));
        return;
    }
    ChannelOf(GetHSL(), channel) = value;
    colour = Main::hslToRgb(hsl);
}

SettingsOverlaySlider_Layout& GUISliderSetting::GetLayout() const {
    return SettingsOverlay_Layout::Instance->SliderTemplate;
}

float GUISliderSetting::GetElementHeight() const {
    return GetLayout().ElementSpacing;
}

std::string GUISliderSetting::GetTitle() const {
    constexpr Array<const char*, 3> kColourTitles{"Mobile.CursorHTitle", "Mobile.CursorSTitle", "Mobile.CursorLTitle"};
    constexpr Array<const char*, 4> kBorderTitles{"Mobile.CursorBorderHTitle", "Mobile.CursorBorderSTitle",
                                                  "Mobile.CursorBorderLTitle", "Mobile.CursorBorderOTitle"};
    if (_id == Id::MouseCursorH && QelPlatform::IsCurrentPlatform(QelPlatformType::Stadia)) {
        return Language::GetTextValue("Mobile.CursorColor");
    }
    if (const auto part = CursorColourPart::Of(_id)) {
        return Language::GetTextValue(part->border ? kBorderTitles[part->channel] : kColourTitles[part->channel]);
    }
    const Scale* setting = FindSetting(kScales, _id);
    return setting != nullptr ? Language::GetTextValue(setting->titleKey) : "";
}

int GUISliderSetting::GetMaxValue() const {
    const Scale* setting = FindSetting(kScales, _id);
    return setting != nullptr ? setting->steps : -1;
}

float GUISliderSetting::GetValue() const {
    if (const auto part = CursorColourPart::Of(_id)) {
        return part->Value();
    }
    const Scale* setting = FindSetting(kScales, _id);
    return setting != nullptr ? Clamp(setting->get(), 0.0f, 1.0f) : 0;
}

void GUISliderSetting::SetValue(float value) const {
    if (const auto part = CursorColourPart::Of(_id)) {
        part->SetValue(value);
    } else if (const Scale* setting = FindSetting(kScales, _id)) {
        setting->set(value);
    }
}

std::string GUISliderSetting::GetStringValue() const {
    const Scale* setting = FindSetting(kScales, _id);
    return setting != nullptr ? setting->text() : "";
}

void GUISliderSetting::Draw() {
    const SettingsOverlaySlider_Layout& layout = GetLayout();
    GUISettingsOverlay& page = *Gui().GUISettingsOverlay;
    const bool focused = PadActive() && ControlAnchor::_gridItemRegion().Contains(Pointer()) &&
                         !GUIInputRegionManager::Instance->IsOverExclusiveRegion();
    const bool listOpen = page._controllerInput.OverlayActive();
    const bool disabled = page.IsDisabled(_id);
    if (!dragState.wasDragging) {
        sliderValue = GetValue();
    }
    if (GUITransactionButton::Draw(layout.Title, nullptr, GetTitle(), disabled, scale, dragState.wasDragging,
                                   PadActive(), focused && !listOpen) == InputState::Clicked) {
        page.UpdateScroll(_id);
    }

    dragState.wasDragging = DrawSlider(disabled, disabled || listOpen, focused);
    if (dragState.wasDragging) {
        page.UpdateScroll(_id);
        SetValue(GUISlider::QuantiseValue(sliderValue, GetMaxValue()));
        TimeSinceModified = 0;
    }
    GUIString::Draw(layout.Value, GetStringValue(), disabled ? layout.DisabledValueColor : layout.Value.Color);
    TimeSinceModified += FrameSeconds();
}

bool GUISliderSetting::DrawSlider(bool disabled, bool disablePick, bool focused) {
    SettingsOverlaySlider_Layout& layout = GetLayout();
    const auto part = CursorColourPart::Of(_id);
    if (!part || part->channel == CursorColourPart::Opacity) {
        const ScopedValue notch(layout.Option.NotchColour,
                                disabled ? layout.DisabledNotchColor : layout.Option.NotchColour);
        return GUISlider::Draw(layout.Option, disablePick, sliderValue, dragState, backingHandler, focused, 0,
                               GetMaxValue());
    }

    const Vector3 hsl = part->GetHSL();
    Main::hBar() = hsl.X;
    Main::sBar() = hsl.Y;
    Main::lBar() = hsl.Z;
    if (part->channel == CursorColourPart::Hue) {
        return GUISlider::Draw(layout.HueOption, disablePick, sliderValue, dragState, nullptr, focused);
    }
    return part->channel == CursorColourPart::Saturation
               ? GUISlider::DrawSaturation(layout.SaturationOption, disablePick, sliderValue, dragState, focused)
               : GUISlider::DrawLightness(layout.LightOption, disablePick, sliderValue, dragState, focused);
}

} // namespace sod
