/*
 * Draws one row of the page that teaches the game a pad, and records which raw input stands for
 * the row's control. A click in `Draw` opens the row: it notes where the axes rest and registers a
 * blocker. While the row is open, `Draw` only asks the page for an overlay, and `DrawOverlay`
 * shows the choices and polls the pad through `Capture`. A captured input, a clear, a cancel or
 * Escape ends in `CloseOptions`. The result stays in `Binding`, which is empty while the control
 * has no input.
 */
#include "interface/input/controller/GUIControllerHardwareProfileEntry.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/LegacyTexts.h"
#include "engine/input/Gamepads.h"
#include "interface/core/ControlAnchor.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerInputButton.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/ControllerHardwareProfile_Layout.h"
#include "interface/layouts/ControllerMappings_Layout.h"
#include "interface/menus/GUISettings.h"

namespace sod {
namespace {

using namespace Menus;
using Controller::TaughtControl;
using GUIControllerInputButton::AxisControl;
using Entry = GUIControllerHardwareProfileEntry;

/// How far an axis has to go from where it rested.
constexpr float kMoved = 0.25f;

/// The sticks' directions and clicks are on one sheet, and the buttons on two others.
constexpr std::variant<AxisControl, LinkedControlType> kGlyphs[] = {
    AxisControl::LSUp,          AxisControl::LSDown,        AxisControl::LSLeft,        AxisControl::LSRight,
    AxisControl::RSUp,          AxisControl::RSDown,        AxisControl::RSLeft,        AxisControl::RSRight,
    AxisControl::DPadUp,        AxisControl::DPadDown,      AxisControl::DPadLeft,      AxisControl::DPadRight,
    LinkedControlType::Action1, LinkedControlType::Action2, LinkedControlType::Action3, LinkedControlType::Action4,
    LinkedControlType::Options, LinkedControlType::View,    LinkedControlType::LB,      LinkedControlType::LT,
    AxisControl::LSClick,       LinkedControlType::RB,      LinkedControlType::RT,      AxisControl::RSClick};
// This checks only the number of glyphs. Their order must follow `TaughtControl` too, because
// `GlyphOf` uses the control's value as the index.
static_assert(std::size(kGlyphs) == static_cast<std::size_t>(TaughtControl::Count));

Texture2D* GlyphOf(TaughtControl control, Rectangle& cell) {
    const int scheme = GUIControllerHardwareProfile::ActiveScheme;
    const auto& glyph = kGlyphs[static_cast<std::size_t>(control)];
    if (const auto* axis = std::get_if<AxisControl>(&glyph)) {
        return GUIControllerInputButton::GetAxisTexureInformation(*axis, cell, scheme);
    }
    return GUIControllerInputButton::GetButtonTexureInformation(std::get<LinkedControlType>(glyph), cell, scheme);
}

ControllerProfileMappingEntry_Layout& Template() {
    return Deref(ControllerHardwareProfile_Layout::Instance).PulldownTemplate;
}

} // namespace

// The device and its `Device` must both be set, as they are dereferenced here. Without a stored
// profile for the pad, `Binding` starts empty.
Entry::GUIControllerHardwareProfileEntry(TaughtControl control, std::shared_ptr<ControllerDevice> device)
    : GUISettingEntry(GUISettingID::None), Control(control), _device(std::move(device)) {
    if (const CustomControllerProfile* profile = CustomControllerProfile::Of(*_device->Device)) {
        Binding = profile->bindings[control];
    }
}

float Entry::GetElementHeight() const {
    return Deref(ControllerMappings_Layout::Instance).PulldownTemplate.ElementSpacing;
}

/// Everything but the binding. True when the row was clicked.
bool Entry::DrawRow() {
    const ControllerProfileMappingEntry_Layout& row = Template();
    const bool clicked = GUITransactionButton::Draw(row.PulldownButton, nullptr, "", false, scale, displayOptions,
                                                    PadActive()) == InputState::Clicked;
    Rectangle cell;
    Texture2D* glyph = GlyphOf(Control, cell);
    GUITransactionButton::Draw(row.IconTitle, glyph, cell, "", false, buttonScale);
    return clicked;
}

void Entry::Draw() {
    // An open row is not drawn in its place. It hands over its grid region, and `DrawOverlay`
    // draws it from there.
    if (displayOptions) {
        GUIControllerHardwareProfile::RegisterOverlay(*this, ControlAnchor::_gridItemRegion());
        return;
    }
    const bool clicked = DrawRow();
    if (Binding) {
        GUIString::Draw(Template().Bound, Language::GetTextValue("Mobile.BoundControl"));
    } else {
        GUIString::Draw(Template().Unbound, Language::GetTextValue("Mobile.UnboundControl"));
    }
    // A click opens the row only while `PadActive()` is false, so the mouse or a finger has to do
    // it.
    if (clicked && !PadActive()) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        displayOptions = true;
        // The resting values must be taken before the first `Capture`, which measures each axis
        // against them.
        InitialInputRange = _device->Device->rawAxes;
        // The callback ignores the position, so it covers the whole screen. It holds `this`, so
        // the entry must keep its address while registered.
        _optionsBlocker.Register([this](Vector2) { return IsOverOptions(); });
    }
}

void Entry::DrawOverlay() {
    ControllerProfileMappingEntry_Layout& row = Template();
    // Since the blocker covers every position, it is lifted while the row draws its own buttons
    // and set again after them.
    _optionsBlocker.SetActive(false);
    GUIPanel::Draw(row.PulldownGreyout);
    DrawRow();
    const bool cancels = DrawActionButton(Navigation().Settings, row.Cancel,
                                          Lang::mobile[MobileLangID::RebindCancel].Value(), _cancelScale);
    const bool clears = DrawButton(row.ClearBinding, Lang::mobile[MobileLangID::ClearMapping].Value(), _clearScale);
    _optionsBlocker.SetActive(true);

    const bool escapes = EscapeReleased();
    if (escapes) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
    }
    if (clears) {
        Binding.reset();
    }
    // `Capture` comes last so that it is skipped once the player has chosen. After a clear, a
    // button still held on the pad cannot fill `Binding` again in the same frame.
    if (cancels || clears || escapes || Capture()) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        CloseOptions();
    }
}

bool Entry::Capture() {
    const engine::Gamepad& pad = *_device->Device;
    // Buttons go before axes, so an input that reports as both is stored as a button. Among
    // several, the lowest index wins.
    for (int i = 0; i < engine::Gamepad::kRawInputs; i++) {
        if (pad.rawButtons[static_cast<std::size_t>(i)]) {
            Binding = {CustomControllerProfile::Binding::Kind::Button, i};
            return true;
        }
    }
    for (int i = 0; i < engine::Gamepad::kRawInputs; i++) {
        const float rest = InitialInputRange[static_cast<std::size_t>(i)];
        const float value = pad.rawAxes[static_cast<std::size_t>(i)];
        // The distance counts, not the value: an axis resting at -1 is ignored there, but is taken
        // at -0.7, having moved 0.3. A move of exactly 0.25 is not enough.
        if (std::abs(value - rest) > kMoved) {
            Binding = CustomControllerProfile::Binding::ToAnalogue(i, rest, value);
            return true;
        }
    }
    return false;
}

void Entry::CloseOptions() {
    displayOptions = false;
    _optionsBlocker.Unregister();
}

// Asking has a side effect: once the page is hidden or disabled, the row closes itself and gives
// up its blocker.
bool Entry::IsOverOptions() {
    if (Gui().GUISettings->Visible() && GUIControllerHardwareProfile::Enabled) {
        return true;
    }
    SoundEngine::PlaySound(SoundID::MenuTick);
    CloseOptions();
    return false;
}

} // namespace sod
