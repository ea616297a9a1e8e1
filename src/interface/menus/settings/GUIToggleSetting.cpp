#include "interface/menus/settings/GUIToggleSetting.h"

#include "framework/graphics/TextureAtlasDB.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/creative/CreativePowerManager.h"
#include "game/state/DeviceSettings.h"
#include "game/state/DisplayMode.h"
#include "game/state/FrameState.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIMagnify.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/effects/ScreenPostProcessor.h"

namespace sod {

using namespace Menus;

namespace {

using Id = GUISettingID;
using Atlases = TextureAtlasDB;
using namespace CreativePowers;

struct Switch {
    Id id;
    const char* titleKey;
    /// With `flip`, changes it first.
    bool (*access)(bool flip);
    const char* onKey = "Mobile.ToggleSettingOn";
    const char* offKey = "Mobile.ToggleSettingOff";
};

bool Flag(bool& flag, bool flip) {
    return flag = flag != flip;
}

#define FLAG(variable) [](bool flip) { return Flag(variable, flip); }

template <Atlases::QualityGroup& Group>
constexpr Switch Quality(Id id, const char* titleKey) {
    const auto access = [](bool flip) {
        if (flip) {
            Group.Set(!Group());
            Atlases::UnloadAssets();
        }
        return Group();
    };
    return {id, titleKey, access, "Mobile.ToggleSettingHigh", "Mobile.ToggleSettingLow"};
}

/// A journey power, which may answer only once the server has.
template <class Power, bool Inverted = false>
bool PowerSwitch(bool flip) {
    Power& power = CreativePowerManager::Instance().GetPower<Power>();
    if (flip) {
        power.RequestUse();
    }
    if constexpr (std::is_base_of_v<APerPlayerTogglePower, Power>) {
        return power.IsEnabledForPlayer(Main::myPlayer()) != Inverted;
    } else {
        return power.Enabled != Inverted;
    }
}

bool FullFrameRate(bool flip) {
    Main::SetSetting_Target60FPS(Main::_target60FPS != flip);
    return Main::_target60FPS;
}

bool KeyboardAndMouse(bool flip) {
    GUIKeyboardMappings& keys = *Gui().GUIKeyboardMappings;
    if (flip) {
        keys.SetKeyboardEnabled(!keys.KeyboardEnabled());
    }
    return keys.KeyboardEnabled();
}

LocalUserGameState& User() {
    return LocalUserGameState::Current();
}

constexpr Switch kSwitches[] = {
    {Id::AutoSave, "Mobile.AutoSaveTitle", FLAG(Main::autoSave())},
    {Id::HighlightNewItems, "Mobile.HighlightNewItemsTitle", FLAG(User().HighlightNewItems)},
    {Id::PickupText, "Mobile.PickupTextTitle", FLAG(Main::showItemText())},
    {Id::PlacementPreview, "Mobile.PlacementPreviewTitle", FLAG(Main::placementPreview())},
    {Id::GoreVisuals, "Mobile.GoreVisualsTitle", FLAG(User().ChildSafetyDisabled)},
    {Id::MapEnabled, "Mobile.MapEnabledTitle", FLAG(Main::mapEnabled())},
    {Id::Magnify, "Mobile.MagnifyTitle", FLAG(Gui().GUIMagnify->EnableMagnify)},
    {Id::TooltipBackings, "Mobile.TooltipBackingsTitle", FLAG(Main::SettingsEnabled_OpaqueBoxBehindTooltips())},
    {Id::FrameSkip, "Mobile.FrameSkipTitle", FLAG(Main::sodhavensFixedTiming)},
    {Id::BatterySavingMode, "Mobile.FrameRateCapTitle", FullFrameRate, "Mobile.ToggleSetting60",
     "Mobile.ToggleSetting30"},
    {Id::ScreenEffects, "Mobile.ScreenEffectsTitle", FLAG(ScreenPostProcessor::Enabled())},
    {Id::ShowFPS, "Mobile.ShowFPSTitle", FLAG(Main::showFrameRate())},
    {Id::BackgroundEnabled, "Mobile.BackgroundEnabledTitle", FLAG(Main::BackgroundEnabled())},
    {Id::LeftStickAiming, "Mobile.LeftStickAimingTitle", FLAG(Gui().GUIVirtualInputController->LeftStickAiming)},
    {Id::LockTutorials, "Mobile.LockTutorialsTitle", [](bool) { return false; }},
    {Id::AutoSwing, "Mobile.AutoSwingTitle", FLAG(Gui().VirtualControllerInputState->ForceAutoSwingEnabled)},
    Quality<Atlases::UITexturesHigh>(Id::UITexturesHigh, "Mobile.UITexturesHighTitle"),
    Quality<Atlases::CharacterTexturesHigh>(Id::CharacterTexturesHigh, "Mobile.CharacterTexturesHighTitle"),
    Quality<Atlases::ProjectileTexturesHigh>(Id::ProjectileTexturesHigh, "Mobile.ProjectileTexturesHighTitle"),
    Quality<Atlases::BackgroundTexturesHigh>(Id::BackgroundTexturesHigh, "Mobile.BackgroundTexturesHighTitle"),
    Quality<Atlases::GoreTexturesHigh>(Id::GoreTexturesHigh, "Mobile.GoreTexturesHighTitle"),
    Quality<Atlases::GlowTexturesHigh>(Id::GlowTexturesHigh, "Mobile.GlowTexturesHighTitle"),
    Quality<Atlases::EnvironmentTexturesHigh>(Id::EnvironmentTexturesHigh, "Mobile.EnvironmentTexturesHighTitle"),
    {Id::PinchZoom, "Mobile.PinchZoomTitle", FLAG(Gui().GUIZoom->PinchZoomWorldEnabled)},
    {Id::TouchPadPinchZoom, "Mobile.PinchZoomTitle", FLAG(Gui().GUIZoom->PinchZoomWorldEnabled)},
    {Id::PinchZoomMap, "Mobile.PinchZoomMapTitle", FLAG(Gui().GUIZoom->PinchZoomMapEnabled)},
    {Id::TouchPadPinchZoomMap, "Mobile.PinchZoomMapTitle", FLAG(Gui().GUIZoom->PinchZoomMapEnabled)},
    {Id::ControllerSwapShoulderButtons, "Mobile.ControllerSwapShoulderButtonsTitle",
     FLAG(ControllerDevice::SwapBumpersTriggers())},
    {Id::ControllerShowControlsBanner, "Mobile.ControllerShowControlsBannerTitle",
     FLAG(Gui().GUIControlsBanner->ShowBanner)},
    {Id::KeyboardMouse, "Mobile.KeyboardMouseTitle", KeyboardAndMouse},
    {Id::TimeFrozen, "Mobile.TimeFrozenTitle", PowerSwitch<FreezeTime>},
    {Id::WindChange, "Mobile.WindChangeTitle", PowerSwitch<FreezeWindDirectionAndStrength>},
    {Id::RainChange, "Mobile.RainChangeTitle", PowerSwitch<FreezeRainPower>},
    {Id::GodMode, "Mobile.GodModeTitle", PowerSwitch<GodmodePower>},
    {Id::BuildRange, "Mobile.BuildRangeTitle", PowerSwitch<FarPlacementRangePower, true>},
    {Id::InfectionSpread, "Mobile.InfectionSpreadTitle", PowerSwitch<StopBiomeSpreadPower, true>},
    {Id::ExperimentalBatching, nullptr, FLAG(Deref(XNAEmberRunner::_instance).IncrementalBatching)},
    {Id::HorizontalInventory, "Mobile.UseHorizontalInventoryTitle", FLAG(Gui().GUIPageIcons->UseHorizontalInventory)},
    {Id::SmartCursorBlockPlacement, "Mobile.SmartCursorBlockPlacementTitle", FLAG(User().SmartBlocksEnabled)},
    {Id::PlacementGrid, "Mobile.PlacementGridTitle", FLAG(Main::MouseShowBuildingGrid())},
    {Id::MinersWobble, "Mobile.MinersWobbleTitle", FLAG(Main::SettingsEnabled_MinersWobble())},
    {Id::WindyEnvironment, "Mobile.WindyEnvironmentTitle", FLAG(Main::SettingsEnabled_TilesSwayInWind())},
    {Id::ControllerCraftToInventory, "Mobile.ControllerCraftToInventory",
     FLAG(Gui().GUIVirtualInputController->StashCraftedItems)},
    {Id::BuildGridSnap, "Mobile.BuildGridSnapTitle", FLAG(Gui().GUIVirtualInputController->EnableBuildGridSnap)},
    {Id::PageOrientation, "Mobile.PageOrientationTitle", [](bool) { return Gui().GUIPageIcons->UseHorizontalPages(); }},
    {Id::ShiftQuickTrash, "Mobile.ShiftQuickTrash",
     [](bool flip) { return !Flag(User().DisableLeftShiftTrashCan, flip); }},
    {Id::EnableDoubleClick, "Mobile.EnableDoubleClick", FLAG(Gui().GUIPageIcons->EnableDoubleClick)},
    {Id::EnableDoubleTap, "Mobile.EnableDoubleTap", FLAG(Gui().GUIPageIcons->EnableDoubleClick)},
};

#undef FLAG

std::string TextOf(Id id, const char* Switch::* key) {
    const Switch* setting = FindSetting(kSwitches, id);
    return setting != nullptr ? Language::GetTextValue(setting->*key) : "";
}

} // namespace

const SettingsOverlayToggle_Layout& GUIToggleSetting::GetLayout() const {
    return SettingsOverlay_Layout::Instance->ToggleTemplate;
}

const SettingsOverlayToggle_Layout& GUIToggleSetting::GetDisabledLayout() const {
    return SettingsOverlay_Layout::Instance->DisabledToggleTemplate;
}

float GUIToggleSetting::GetElementHeight() const {
    return GetLayout().ElementSpacing;
}

std::string GUIToggleSetting::GetOption() const {
    // A developer's switch, which is not translated.
    return _id == Id::ExperimentalBatching ? "Incremental batching" : TextOf(_id, &Switch::titleKey);
}

std::string GUIToggleSetting::GetOptionOn() const {
    return TextOf(_id, &Switch::onKey);
}

std::string GUIToggleSetting::GetOptionOff() const {
    return TextOf(_id, &Switch::offKey);
}

bool GUIToggleSetting::GetSelected() const {
    const Switch* setting = FindSetting(kSwitches, _id);
    return setting != nullptr && setting->access(false);
}

void GUIToggleSetting::Toggle() const {
    if (const Switch* setting = FindSetting(kSwitches, _id)) {
        setting->access(true);
    }
}

void GUIToggleSetting::Set(bool on) const {
    if (GetSelected() != on) {
        Toggle();
    }
}

void GUIToggleSetting::Draw() {
    const bool disabled = Gui().GUISettingsOverlay->IsDisabled(_id) || (_id == Id::MapEnabled && !Main::gameMenu());
    const SettingsOverlayToggle_Layout& layout = disabled ? GetDisabledLayout() : GetLayout();
    const InputState state =
        GUITransactionButton::Draw(layout.ToggleButton, nullptr, GetOption(), disabled, scale, false, PadActive());
    if (state == InputState::Clicked && AcceptClick()) {
        Toggle();
    }
    if (state != InputState::None) {
        AddSelectHint();
    }

    const bool on = GetSelected();
    GUIPanel::Draw(on ? layout.Option2Disabled : layout.Option1Disabled);
    GUIPanel::Draw(on ? layout.Option1Enabled : layout.Option2Enabled);
    GUIString::Draw(layout.Option1Label, GetOptionOn(),
                    on ? layout.Option1Label.Color : layout.Option1DisabledLabelColour);
    GUIString::Draw(layout.Option2Label, GetOptionOff(),
                    on ? layout.Option2DisabledLabelColour : layout.Option2Label.Color);
}

} // namespace sod
