/*
 * Holds the on-and-off settings as one constant table and hands it out as a span. Each row joins
 * an id and a title key to a way of reading and writing the live value where it is kept, such as
 * in Main, the user's game state or a part of the GUI. A row also gives its usual value, either as
 * a fixed number or as a function that asks about the device at run time. The texture rows come
 * from one template, since they differ only in their names and in the group they change.
 */
#include "framework/graphics/TextureAtlasDB.h"
#include "game/state/DeviceSettings.h"
#include "game/state/DisplayMode.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIMagnify.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/settings/SettingTable.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/effects/ScreenPostProcessor.h"

namespace sod {

using Menus::Gui;

namespace {

using Id = GUISettingID;
using Atlases = TextureAtlasDB;
using enum SettingRow::Guests;

// Setting values travel as floats, so a switch is 1 or 0. The numbers in the option lists below,
// such as 1 for high textures, have to match these two.
constexpr float kOn = 1;
constexpr float kOff = 0;

// Rows take this as a function and do not call it in the table, because the answer depends on the
// device while the table is a compile-time constant. The map and the screen effects use it.
float OnWithAmpleMemory() {
    return GUILowMemoryPopup::HasAmpleMemory() ? kOn : kOff;
}

// Gives the usual value for all the rows made by Textures, so on one device the groups share one
// usual quality.
float HighWithMuchMemory() {
    return Atlases::DefaultTexturesHigh() ? kOn : kOff;
}

// Group is a template argument and not a parameter, so the lambdas can name it without capturing
// anything and the row can still be a constant. A reference used this way has to name an object
// with static storage.
template <Atlases::QualityGroup& Group>
constexpr SettingRow Textures(Id id, const char* titleKey, const char* key) {
    const auto set = [](float high) {
        // Acts only on a real change, so that choosing the present quality again does not unload
        // anything. With the group low, 1 gives false != true and the group turns high; a second 1
        // gives true != true and nothing happens. A number other than 0 counts as high.
        if (Group() != (high != kOff)) {
            // The present and wanted values are known to differ here, so flipping the group gives
            // the one asked for.
            Group.Set(!Group());
            // Comes after the change, so that what is loaded from now on can go by the new
            // quality. The call is given no group, so nothing here limits it to the textures of
            // this row.
            Atlases::UnloadAssets();
        }
    };
    // The options are listed high first, so their order does not follow their numbers.
    return {.id = id,
            .titleKey = titleKey,
            .value = Through([] { return Group(); }, set),
            .usualHere = HighWithMuchMemory,
            .key = key,
            .guests = Share,
            .options = {{"Mobile.ToggleSettingHigh", 1}, {"Mobile.ToggleSettingLow", 0}}};
}

// Some rows are twins: PinchZoom and TouchPadPinchZoom, their two map versions, and
// EnableDoubleTap and EnableDoubleClick reach the same variable under the same key, so change the
// key or usual value of both together. BatterySavingMode is on at 60 frames a second while its key
// names the saving, hence writesOpposite. GoreVisuals is on when child safety is disabled. Keys
// need not match ids: PickupText uses ShowItemText. The designated members of a row must keep the
// order in which SettingRow declares them.
constexpr SettingRow kSwitches[] = {
    {.id = Id::AutoSave,
     .titleKey = "Mobile.AutoSaveTitle",
     .value = SETTING_AT(Main::autoSave()),
     .usual = kOn,
     .key = "AutoSave"},
    {.id = Id::MapEnabled,
     .titleKey = "Mobile.MapEnabledTitle",
     .value = SETTING_AT(Main::mapEnabled()),
     .usualHere = OnWithAmpleMemory,
     .key = "MapEnabled"},
    {.id = Id::HighlightNewItems,
     .titleKey = "Mobile.HighlightNewItemsTitle",
     .value = SETTING_AT(LocalUserGameState::Current().HighlightNewItems),
     .usual = kOn,
     .key = "HighlightNewItems"},
    {.id = Id::PickupText,
     .titleKey = "Mobile.PickupTextTitle",
     .value = SETTING_AT(Main::showItemText()),
     .usual = kOn,
     .key = "ShowItemText"},
    {.id = Id::TooltipBackings,
     .titleKey = "Mobile.TooltipBackingsTitle",
     .value = SETTING_AT(Main::SettingsEnabled_OpaqueBoxBehindTooltips()),
     .usual = kOn,
     .key = "HoverTextBoxes"},

    {.id = Id::BatterySavingMode,
     .titleKey = "Mobile.FrameRateCapTitle",
     .value =
         Through([] { return Main::_target60FPS; }, [](float full) { Main::SetSetting_Target60FPS(full != kOff); }),
     .usual = kOn,
     .key = "BatterySavingEnabled",
     .writesOpposite = true,
     .guests = Share,
     .options = {{"Mobile.ToggleSetting60", 1}, {"Mobile.ToggleSetting30", 0}}},
    {.id = Id::ScreenEffects,
     .titleKey = "Mobile.ScreenEffectsTitle",
     .value = SETTING_AT(ScreenPostProcessor::Enabled()),
     .usualHere = OnWithAmpleMemory,
     .key = "ScreenEffectsEnabled"},
    {.id = Id::BackgroundEnabled,
     .titleKey = "Mobile.BackgroundEnabledTitle",
     .value = SETTING_AT(Main::BackgroundEnabled()),
     .usual = kOn,
     .key = "BackgroundEnabled"},
    {.id = Id::WindyEnvironment,
     .titleKey = "Mobile.WindyEnvironmentTitle",
     .value = SETTING_AT(Main::SettingsEnabled_TilesSwayInWind()),
     .usual = kOn,
     .key = "TilesSwayInWind"},
    {.id = Id::MinersWobble,
     .titleKey = "Mobile.MinersWobbleTitle",
     .value = SETTING_AT(Main::SettingsEnabled_MinersWobble()),
     .usual = kOn,
     .key = "MinersWobble"},
    {.id = Id::GoreVisuals,
     .titleKey = "Mobile.GoreVisualsTitle",
     .value = SETTING_AT(LocalUserGameState::Current().ChildSafetyDisabled),
     .usual = kOn,
     .key = "GoreVisualsAllowed"},
    {.id = Id::ShowFPS,
     .titleKey = "Mobile.ShowFPSTitle",
     .value = SETTING_AT(Main::showFrameRate()),
     .usual = kOff,
     .key = "FrameRateEnabled"},
    Textures<Atlases::UITexturesHigh>(Id::UITexturesHigh, "Mobile.UITexturesHighTitle", "UITexturesHigh"),
    Textures<Atlases::CharacterTexturesHigh>(Id::CharacterTexturesHigh, "Mobile.CharacterTexturesHighTitle",
                                             "CharacterTexturesHigh"),
    Textures<Atlases::ProjectileTexturesHigh>(Id::ProjectileTexturesHigh, "Mobile.ProjectileTexturesHighTitle",
                                              "ProjectileTexturesHigh"),
    Textures<Atlases::BackgroundTexturesHigh>(Id::BackgroundTexturesHigh, "Mobile.BackgroundTexturesHighTitle",
                                              "BackgroundTexturesHigh"),
    Textures<Atlases::GoreTexturesHigh>(Id::GoreTexturesHigh, "Mobile.GoreTexturesHighTitle", "GoreTexturesHigh"),
    Textures<Atlases::GlowTexturesHigh>(Id::GlowTexturesHigh, "Mobile.GlowTexturesHighTitle", "GlowTexturesHigh"),
    Textures<Atlases::EnvironmentTexturesHigh>(Id::EnvironmentTexturesHigh, "Mobile.EnvironmentTexturesHighTitle",
                                               "EnvironmentTexturesHigh"),

    {.id = Id::AutoSwing,
     .titleKey = "Mobile.AutoSwingTitle",
     .value = SETTING_AT(Gui().VirtualControllerInputState->ForceAutoSwingEnabled),
     .usual = kOff,
     .key = "AutoSwing"},
    {.id = Id::PlacementPreview,
     .titleKey = "Mobile.PlacementPreviewTitle",
     .value = SETTING_AT(Main::placementPreview()),
     .usual = kOn,
     .key = "PlacementPreview"},
    {.id = Id::PlacementGrid,
     .titleKey = "Mobile.PlacementGridTitle",
     .value = SETTING_AT(Main::MouseShowBuildingGrid()),
     .usual = kOn,
     .key = "MouseShowBuildingGrid"},
    {.id = Id::SmartCursorBlockPlacement,
     .titleKey = "Mobile.SmartCursorBlockPlacementTitle",
     .value = SETTING_AT(LocalUserGameState::Current().SmartBlocksEnabled),
     .usual = kOff,
     .key = "UseSmartCursorForCommonBlocks"},
    {.id = Id::BuildGridSnap,
     .titleKey = "Mobile.BuildGridSnapTitle",
     .value = SETTING_AT(Gui().GUIVirtualInputController->EnableBuildGridSnap),
     .usual = kOff,
     .key = "GridSnapEnabled"},
    {.id = Id::LeftStickAiming,
     .titleKey = "Mobile.LeftStickAimingTitle",
     .value = SETTING_AT(Gui().GUIVirtualInputController->LeftStickAiming),
     .usual = kOn,
     .key = "LeftStickAim"},

    {.id = Id::Magnify,
     .titleKey = "Mobile.MagnifyTitle",
     .value = SETTING_AT(Gui().GUIMagnify->EnableMagnify),
     .usual = kOn,
     .key = "EnableMagnify"},
    {.id = Id::PinchZoom,
     .titleKey = "Mobile.PinchZoomTitle",
     .value = SETTING_AT(Gui().GUIZoom->PinchZoomWorldEnabled),
     .usual = kOn,
     .key = "PinchZoomEnabled"},
    {.id = Id::TouchPadPinchZoom,
     .titleKey = "Mobile.PinchZoomTitle",
     .value = SETTING_AT(Gui().GUIZoom->PinchZoomWorldEnabled),
     .usual = kOn,
     .key = "PinchZoomEnabled"},
    {.id = Id::PinchZoomMap,
     .titleKey = "Mobile.PinchZoomMapTitle",
     .value = SETTING_AT(Gui().GUIZoom->PinchZoomMapEnabled),
     .usual = kOn,
     .key = "PinchZoomMapEnabled"},
    {.id = Id::TouchPadPinchZoomMap,
     .titleKey = "Mobile.PinchZoomMapTitle",
     .value = SETTING_AT(Gui().GUIZoom->PinchZoomMapEnabled),
     .usual = kOn,
     .key = "PinchZoomMapEnabled"},
    {.id = Id::EnableDoubleTap,
     .titleKey = "Mobile.EnableDoubleTap",
     .value = SETTING_AT(Gui().GUIPageIcons->EnableDoubleClick),
     .usual = kOn,
     .key = "EnableDoubleClick"},
    {.id = Id::EnableDoubleClick,
     .titleKey = "Mobile.EnableDoubleClick",
     .value = SETTING_AT(Gui().GUIPageIcons->EnableDoubleClick),
     .usual = kOn,
     .key = "EnableDoubleClick"},

    {.id = Id::ControllerShowControlsBanner,
     .titleKey = "Mobile.ControllerShowControlsBannerTitle",
     .value = SETTING_AT(Gui().GUIControlsBanner->ShowBanner),
     .usual = kOn,
     .key = "ShowControlsBanner"},
    {.id = Id::ControllerSwapShoulderButtons,
     .titleKey = "Mobile.ControllerSwapShoulderButtonsTitle",
     .value = SETTING_AT(ControllerDevice::SwapBumpersTriggers()),
     .usual = kOff,
     .key = "ControllerSwapShoulderButtons"},
    {.id = Id::ControllerCraftToInventory,
     .titleKey = "Mobile.ControllerCraftToInventory",
     .value = SETTING_AT(Gui().GUIVirtualInputController->StashCraftedItems),
     .usual = kOn,
     .key = "ControllerStashCrafted"},
};

} // namespace

// The span points at the table itself, which lasts as long as the program, so callers may keep it.
std::span<const SettingRow> SettingTable::Switches() {
    return kSwitches;
}

} // namespace sod
