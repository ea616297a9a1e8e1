/*
 * Draws the rows of journey mode by running the base row's drawing and then laying the power's
 * icon over it. The rows take their layouts from JourneyModeSettings_Layout by overriding
 * GetLayout, except the pulldown, which alters the shared template while it draws. Sliders that
 * have notches also give the base slider a backing handler, which works out the fade, lights one
 * notch and can start a drag through the slider's own dragState.
 */
#include "interface/menus/settings/JourneySettings.h"

#include "base/core/Clock.h"
#include "interface/core/ControlAnchor.h"
#include "interface/creative/PowerIcons.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/layouts/JourneyModeSettings_Layout.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/layouts/VirtualInputController_Layout.h"
#include "interface/menus/MenuControls.h"
#include "interface/pages/GUIJourneyModeSettings.h"

namespace sod {

using namespace Menus;

namespace {

JourneyModeSettings_Layout& Layout() {
    return *JourneyModeSettings_Layout::Instance;
}

void DrawIcon(const TransactionButton_Layout& button, GUISettingID id, float& scale) {
    const Rectangle frame = PowerIcons::FrameOf(GUIJourneyModeSettings::IconOf(id));
    GUITransactionButton::Draw(button, &PowerIcons::Sheet(), frame, "", false, scale, std::nullopt, false, true);
}

/// Fades a button's icon and label for as long as it lives.
class ColorFade {
public:
    // Each initialiser reads the layout's present colour and replaces it with the scaled one, and
    // ScopedValue puts the old one back at the end. Without that, the shared layout would grow
    // fainter with each notch drawn.
    ColorFade(TransactionButton_Layout& button, float amount)
        : _icon(button.IconColour, button.IconColour * amount),
          _pressedIcon(button.PressedIconColour, button.PressedIconColour * amount),
          _label(button.Label.Color, button.Label.Color * amount),
          _pressedLabel(button.PressedLabelColour, button.PressedLabelColour * amount) {}

private:
    ScopedValue<Color> _icon;
    ScopedValue<Color> _pressedIcon;
    ScopedValue<Color> _label;
    ScopedValue<Color> _pressedLabel;
};

} // namespace

void GUIJourneyButtonSetting::Draw() {
    GUIOpenUIButtonSetting::Draw();
    DrawIcon(Layout().ButtonLayout.Icon, _id, iconScale);
}

const SettingsOverlayListOption_Layout& GUIJourneyButtonSetting::GetLayout() const {
    return Layout().ButtonLayout;
}

void GUIJourneyToggleSetting::Draw() {
    GUIToggleSetting::Draw();
    DrawIcon(Layout().ToggleLayout.Icon, _id, iconScale);
}

const SettingsOverlayToggle_Layout& GUIJourneyToggleSetting::GetLayout() const {
    return Layout().ToggleLayout;
}

const SettingsOverlayToggle_Layout& GUIJourneyToggleSetting::GetDisabledLayout() const {
    return GetLayout();
}

void GUIJourneyPulldownSetting::Draw() {
    DrawWithIcon([this] { GUIPulldownSetting::Draw(); });
}

void GUIJourneyPulldownSetting::DrawOverlay() {
    DrawWithIcon([this] { GUIPulldownSetting::DrawOverlay(); });
}

// The base pulldown has no layout to override, so its shared template is changed for the length of
// one call. Both passes come through here, which keeps the title in place and the icon on top when
// the open list is drawn after the page.
void GUIJourneyPulldownSetting::DrawWithIcon(const std::function<void()>& drawRow) {
    // The title lines up with those of the switches.
    String_Layout& title = SettingsOverlay_Layout::Instance->PulldownTemplate.PulldownTitle;
    const String_Layout& aligned = Layout().ToggleLayout.ToggleButton.Label;
    const ScopedValue control(title.AnchorControl, aligned.AnchorControl);
    const ScopedValue anchor(title.Anchor, aligned.Anchor);
    const ScopedValue location(title.Location, aligned.Location);
    drawRow();
    DrawIcon(Layout().ToggleLayout.Icon, _id, iconScale);
}

// The tables are static, so the span outlives the call. Their order is only that of drawing and of
// the press test; which notch is lit depends on value and threshold. Each table has one entry at 0
// without a threshold, so some notch is always reached.
std::span<const GUIJourneySliderSetting::Notch> GUIJourneySliderSetting::NotchesOf(GUISettingID id) {
    using Page = JourneyModeSettings_Layout;
    static constexpr Notch kWind[] = {
        {&Page::WindEastNotch, "CreativePowers.WindEast", 0},
        {&Page::WindWestNotch, "CreativePowers.WindWest", 1, &Page::WindWestThreashold},
        {&Page::WindNoneNotch, "CreativePowers.WindNone", 0.5f, &Page::WindNoneThreashold},
    };
    static constexpr Notch kRain[] = {
        {&Page::RainMonsoonNotch, "CreativePowers.WeatherMonsoon", 1, &Page::RainMonsoonThreshold},
        {&Page::RainClearNotch, "CreativePowers.WeatherClearSky", 0},
        {&Page::RainDrizzleNotch, "CreativePowers.WeatherDrizzle", 0.5f, &Page::RainDrizzleThreshold},
    };
    static constexpr Notch kDifficulty[] = {
        {&Page::DifficultyMasterNotch, "UI.Master", 1, &Page::DifficultyMasterThreshold},
        {&Page::DifficultyExpertNotch, "UI.Expert", 0.66f, &Page::DifficultyExpertThreshold},
        {&Page::DifficultyClassicNotch, "UI.Normal", 0.33f, &Page::DifficultyClassicThreshold},
        {&Page::DifficultyJourneyNotch, "UI.Creative", 0},
    };
    switch (id) {
    case GUISettingID::WindDirection:
        return kWind;
    case GUISettingID::RainIntensity:
        return kRain;
    case GUISettingID::WorldDifficulty:
        return kDifficulty;
    default:
        return {};
    }
}

GUIJourneySliderSetting::GUIJourneySliderSetting(GUISettingID id) : GUISliderSetting(id) {
    if (!NotchesOf(id).empty()) {
        // The handler holds this row's address, so a copied row would draw the notches of the one
        // it came from.
        backingHandler = [this](Vector2, Vector2, const Slider_Layout&, bool controllerOver) {
            DrawNotches(controllerOver);
        };
    }
}

void GUIJourneySliderSetting::Draw() {
    GUISliderSetting::Draw();
    DrawIcon(Layout().SliderLayout.Icon, _id, iconScale);
}

SettingsOverlaySlider_Layout& GUIJourneySliderSetting::GetLayout() const {
    return Layout().SliderLayout;
}

float GUIJourneySliderSetting::UpdateFade(bool controllerOver) {
    const TimeSpan now = Clock::Now();
    if (dragState.wasDragging || (controllerOver && PadActive() && Layout().ControllerFosusShowItems)) {
        lastShown = now;
        return 1;
    }
    const auto& timing = VirtualInputController_Layout::Instance->NotifySmartCursor;
    const float idle = ToFloat((now - lastShown).TotalSeconds());
    // Full strength for FadeDelay seconds, then a straight fall to 0 over FadeTime. With a delay
    // of 1 and a time of 2, being idle for 2 seconds gives 1 - (2 - 1) / 2 = 0.5.
    return 1 - Min(Max(idle - timing.FadeDelay, 0.0f) / timing.FadeTime, 1.0f);
}

void GUIJourneySliderSetting::DrawNotches(bool controllerOver) {
    // Set to its own value just to be saved: the slider's button region is put back at the end,
    // whatever the notches' buttons make of it.
    const ScopedValue sliderRegion(ControlAnchor::_buttonRegion(), ControlAnchor::_buttonRegion());
    const float value = GetValue();
    const float fade = UpdateFade(controllerOver);
    const std::span<const Notch> notches = NotchesOf(_id);
    const Notch* lit = nullptr;
    for (const Notch& notch : notches) {
        // Of the notches reached, the one with the highest value wins. At a difficulty past
        // Expert's threshold but short of Master's, Expert's 0.66 beats Classic's 0.33 and
        // Journey's 0.
        const bool reached = notch.threshold == nullptr || value >= Layout().*notch.threshold;
        if (fade > 0 && reached && (lit == nullptr || notch.value > lit->value)) {
            lit = &notch;
        }
    }

    for (const Notch& notch : notches) {
        TransactionButton_Layout& button = Layout().*notch.button;
        {
            const ColorFade faded(button, Max(fade, 0.0f));
            GUITransactionButton::Draw(button, nullptr, Language::GetTextValue(notch.labelKey), fade <= 0, notchScale,
                                       &notch == lit, false, false, true);
        }
        if (GUITransactionButton::GetPickRegion(button).Contains(Pointer()) && PointerPressed()) {
            // A press on a notch counts as a drag begun there. The start point and the start value
            // are set together, so that further movement is measured from the notch, and the
            // setting takes its value at once.
            dragState.wasDragging = true;
            XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
            dragState.dragStartPoint = Pointer().ToVector2();
            dragState.dragStart = notch.value;
            SetValue(notch.value);
        }
    }
}

} // namespace sod
