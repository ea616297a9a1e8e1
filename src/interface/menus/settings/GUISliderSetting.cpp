/*
 * Draws a row with a slider and carries its value, as a position from 0 to 1, to and from the
 * place where the setting is kept. A cursor's colour channel goes through CursorColourPart, which
 * refers straight to the colour and to its HSL copy; any other id is looked up in SettingTable,
 * and an unknown one reads as 0 and ignores writes. Each frame Draw fetches the position, lets
 * DrawSlider move it, and stores it again while a drag lasts.
 */
#include "interface/menus/settings/GUISliderSetting.h"

#include "framework/platform/QelPlatform.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/SettingTable.h"

namespace sod {

using namespace Menus;
using GUISlider::ScaleValue;

namespace {

using Id = GUISettingID;

float& ChannelOf(Vector3& hsl, CursorColourPart::Channel channel) {
    return channel == CursorColourPart::Hue ? hsl.X : channel == CursorColourPart::Saturation ? hsl.Y : hsl.Z;
}

} // namespace

// The distance from MouseCursor, modulo 8, gives the part, and the range of the id gives the
// cursor. For MouseCursor + 5 the place is 5: the border, entry 0 + 1 of kCursorColours, channel 5
// - 4 = 1, Saturation. Ids from ControllerCursor on take entries 2 and 3, so the touch and gamepad
// sliders edit the same two colours. Place 0 is the cursor's page, which has no channel.
std::optional<CursorColourPart> CursorColourPart::Of(GUISettingID id) {
    // Each cursor has eight ids in a row: its page's, three for its colour and four for its border.
    constexpr int kIdsPerCursor = 8;
    constexpr int kFirstOfBorder = 4;
    const int place = (static_cast<int>(id) - static_cast<int>(Id::MouseCursor)) % kIdsPerCursor;
    if (id < Id::MouseCursor || id > Id::TouchCursorBorderO || place == 0) {
        return std::nullopt;
    }

    const bool border = place >= kFirstOfBorder;
    const CursorColour& edited = kCursorColours[(id < Id::ControllerCursor ? 0 : 2) + (border ? 1 : 0)];
    const auto channel = static_cast<Channel>(place - (border ? kFirstOfBorder : 1));
    return CursorColourPart{edited.colour(), Gui().*edited.hsl, edited.usual, border, channel};
}

// Three negative components mean that the HSL has not been worked out yet. The first call fills it
// from the colour, and later calls leave it as the sliders set it.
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
    // GetHSL comes first so that the two channels left alone hold real values when the colour is
    // rebuilt from all three.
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
    const SettingRow* setting = SettingTable::FindSlider(_id);
    return setting != nullptr ? Language::GetTextValue(setting->titleKey) : "";
}

int GUISliderSetting::GetMaxValue() const {
    const SettingRow* setting = SettingTable::FindSlider(_id);
    return setting != nullptr ? setting->steps : -1;
}

float GUISliderSetting::GetValue() const {
    if (const auto part = CursorColourPart::Of(_id)) {
        return part->Value();
    }
    const SettingRow* setting = SettingTable::FindSlider(_id);
    return setting != nullptr ? setting->Position() : 0;
}

void GUISliderSetting::SetValue(float value) const {
    if (const auto part = CursorColourPart::Of(_id)) {
        part->SetValue(value);
    } else if (const SettingRow* setting = SettingTable::FindSlider(_id)) {
        setting->SetPosition(value);
    }
}

// Formats the stored value itself, not the slider's position. An id without a slider row shows no
// text.
std::string GUISliderSetting::GetStringValue() const {
    const SettingRow* setting = SettingTable::FindSlider(_id);
    return setting != nullptr ? setting->text(setting->value.get()) : "";
}

void GUISliderSetting::Draw() {
    const SettingsOverlaySlider_Layout& layout = GetLayout();
    GUISettingsOverlay& page = *Gui().GUISettingsOverlay;
    const bool focused = PadActive() && ControlAnchor::_gridItemRegion().Contains(Pointer()) &&
                         !GUIInputRegionManager::Instance->IsOverExclusiveRegion();
    const bool listOpen = page._controllerInput.OverlayActive();
    const bool disabled = page.IsDisabled(_id);
    // During a drag the row keeps its own position, not yet quantised. Reading the setting back
    // each frame would replace it with the quantised one and lose small movements.
    if (!dragState.wasDragging) {
        sliderValue = GetValue();
    }
    if (GUITransactionButton::Draw(layout.Title, nullptr, GetTitle(), disabled, scale, dragState.wasDragging,
                                   PadActive(), focused && !listOpen) == InputState::Clicked) {
        page.UpdateScroll(_id);
    }

    // An open list stops the slider from being picked without giving the row its disabled colours.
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
        // The layout is shared by the sliders, so the notch colour is changed only until this call
        // returns.
        const ScopedValue notch(layout.Option.NotchColour,
                                disabled ? layout.DisabledNotchColor : layout.Option.NotchColour);
        return GUISlider::Draw(layout.Option, disablePick, sliderValue, dragState, backingHandler, focused, 0,
                               GetMaxValue());
    }

    const Vector3 hsl = part->GetHSL();
    // These are globals that the cursor sliders share, so they are loaded with this row's colour
    // just before its bar is drawn.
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
