/*
 * Lists the settings whose value is one of a few named choices, each tied to the live game state
 * it reads and writes. A row joins an id and title to a default, a storage key, the options, and a
 * value made from an expression or from a getter and setter pair. Numbers reach the setters as
 * floats, so the helpers before the table turn them into enums, booleans or integers, and several
 * replace numbers that fit no mode. The table is constant and holds no current values itself.
 */
#include "content/localization/TextNumbers.h"
#include "framework/platform/DeviceKind.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/controls/LockOnHelper.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/world/light/Lighting.h"
#include "interface/hud/GUIHearts.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/map/GUIMap.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/settings/SettingTable.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {

using Menus::Gui;

namespace {

using Id = GUISettingID;
using enum SettingRow::Guests;

// Known at compile time, so constexpr rows can take their defaults from it: the minimap is small
// on a phone and large elsewhere. The setter of PrimaryInput also tests it, and off a phone stores
// false whatever number it is given.
constexpr bool kPhone = QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile);

// Picks the light mode from the device's memory: 4096 or more gives Color, 4095 gives Trippy. It
// serves both as the row's usualHere and as the fallback in SetLightMode, so a bad number ends at
// the same mode as the default.
float SmoothLightWithMuchMemory() {
    constexpr int kMegabytes = 4096;
    return static_cast<int>(GUILowMemoryPopup::DeviceMemory() >= kMegabytes ? LightMode::Color : LightMode::Trippy);
}

// Accepts each mode from White to Color, though the row offers only Color and Trippy, so another
// existing mode is kept when it is set. A number outside that range becomes the default for this
// device.
void SetLightMode(float mode) {
    const bool exists = mode >= static_cast<int>(LightMode::White) && mode <= static_cast<int>(LightMode::Color);
    Lighting::SetMode(static_cast<LightMode>(ToInt(exists ? mode : SmoothLightWithMuchMemory())));
}

/// Old files may hold a number that no quality has.
int GraphicsQuality() {
    // Only the reading is corrected: with 7 stored the row shows 0, the automatic quality, while
    // qaStyle stays 7 until a choice is written.
    return Main::qaStyle() >= 0 && Main::qaStyle() <= 3 ? Main::qaStyle() : 0;
}

// Any number but that of TargetClosest ends as ThreeDS, the row's default, so no third mode can be
// stored from here.
void SetLockOn(float mode) {
    using Mode = LockOnHelper::LockOnMode;
    LockOnHelper::UseMode() =
        ToInt(mode) == static_cast<int>(Mode::TargetClosest) ? Mode::TargetClosest : Mode::ThreeDS;
}

// Shared by the row's default and by the fallback in SetStickJump, so the two cannot drift apart.
// In the options 0 is the double tap and 3 is disabled.
constexpr int kUsualStickJump = kPhone ? 0 : 3;

void SetStickJump(float mode) {
    using Mode = GUIVirtualInputController::LeftStickJumpMode;
    // The range is tested on the float before it is made an integer: 2 is kept, while 4, -1 and
    // even 3.5 give the usual mode.
    Gui().GUIVirtualInputController->JumpMode =
        static_cast<Mode>(mode >= 0 && mode <= 3 ? ToInt(mode) : kUsualStickJump);
}

// The flag is stored in any case, but the viewports are updated only when more than one local user
// shares the screen, as a single view has nothing to split.
void SplitScreen(float horizontalFirst) {
    UserManagement::SplitHorizontalFirst = horizontalFirst != 0;
    if (UserManagement::LocalUsers.Count() > 1) {
        UserManagement::UpdateViewPorts();
    }
}

// Makes the value for one input device's held-or-toggled choice. The members are template
// arguments so that the lambdas need no captures; touch, controller and keyboard each name their
// own pair. The object is fetched through Gui() on each call, so the constant table never holds a
// pointer to it.
template <bool GUIVirtualInputController::* IsToggle, bool GUIVirtualInputController::* ToggledOn>
constexpr SettingValue AutoSelect() {
    // Each write also clears the toggled-on flag, even when the mode stays the same. Without that,
    // a selection toggled on could outlast a change to holding.
    return Through([] { return (*Gui().GUIVirtualInputController).*IsToggle; },
                   [](float isToggle) {
                       (*Gui().GUIVirtualInputController).*IsToggle = isToggle != 0;
                       (*Gui().GUIVirtualInputController).*ToggledOn = false;
                   });
}

// The place of a name is its value, so these lists must keep the order of the options in their
// rows: "Menus" is 1 here, and Mobile.AutopauseMenus is 1 there.
constexpr std::string_view kPauseModes[] = {"Disabled", "Menus", "Inventory"};
constexpr std::string_view kResourceSets[] = {"Default", "New", "HorizontalBars"};
// Nine names for nine border options, in the same order; a new frame needs an entry at the same
// place in both, or later names would pair with the wrong style.
constexpr std::string_view kMinimapFrames[] = {"Default",  "Golden", "Remix", "Sticks",  "StoneGold",
                                               "TwigLeaf", "Leaf",   "Retro", "Valkyrie"};

// Shared by the touch, controller and mouse rows, which each keep a value of their own. A change
// of order here would change what stored numbers mean in all three.
constexpr SettingOptions kSmartCursorModes{"Mobile.CursorModeItem", "Mobile.CursorModeGlobal",
                                           "Mobile.CursorModeDisabled", "Mobile.CursorModeEnabled"};
constexpr SettingOptions kAimModes{"Mobile.CursorModeItem", "Mobile.CursorModeGlobal", "Mobile.CursorModeAimOnly",
                                   "Mobile.CursorModeAimAndUse"};
// Held comes first so that its number, 0, is the false of the toggle flags that AutoSelect writes.
constexpr SettingOptions kHeldOrToggled{"Mobile.AutoSelectHeld", "Mobile.AutoSelectToggle"};

// An option given as a bare key takes its place in the list as its number; one given as a pair
// carries its own, which lets the choice for 1 be listed before the one for 0. A row has either a
// fixed default in usual or, where it depends on the device, a function in usualHere: water
// quality is 0 on a handheld and 3 elsewhere. The four rows with takesAnyNumber have setters that
// bring any number to one the game has.
constexpr SettingRow kChoices[] = {
    {.id = Id::AutoPause,
     .titleKey = "Mobile.AutoPauseTitle",
     .value = SETTING_AT(Main::autoPause()),
     .usual = 1,
     .key = "AutoPauseMode",
     .names = kPauseModes,
     .options = {"Mobile.AutopauseDisabled", "Mobile.AutopauseMenus", "Mobile.AutopauseInventory"}},
    {.id = Id::PasswordVisibility,
     .titleKey = "Mobile.PasswordVisibilityTitle",
     .value = SETTING_AT(Main::HidePassword()),
     .usual = 0,
     .key = "HidePasswords",
     .options = {{"Mobile.PasswordVisibilityValueHidden", 1}, {"Mobile.PasswordVisibilityValueVisible", 0}}},
    {.id = Id::PrimaryInput,
     .titleKey = "Mobile.PrimaryInputTitle",
     .value = Through([] { return XNAEmberRunner::MobileTouchLocked(); },
                      [](float touch) { XNAEmberRunner::SetMobileTouchLocked(kPhone && touch != 0); }),
     .usual = 0,
     .key = "PrimaryInputTouch",
     .options = {"Mobile.PrimaryInputAuto", "Mobile.PrimaryInputTouch"}},

    {.id = Id::PlayerBarStyle,
     .titleKey = "Mobile.PlayerBarStyleTitle",
     .value = SETTING_AT(Gui().GUIHearts->ActiveSet),
     .usual = 1,
     .key = "PlayerResourcesSet",
     .names = kResourceSets,
     .writesName = true,
     .options = {"Mobile.PlayerBarsDefault", "Mobile.PlayerBarsNew", "Mobile.PlayerBarsHorizontal"}},
    {.id = Id::MiniMapSize,
     .titleKey = "Mobile.MiniMapSizeTitle",
     .value = SETTING_AT(Gui().UseLargeMinimap),
     .usual = kPhone ? 0 : 1,
     .key = "MinimapSizeLarge",
     .options = {"Mobile.MinimapSmall", "Mobile.MinimapLarge"}},
    {.id = Id::MiniMapBorderStyle,
     .titleKey = "Mobile.MiniMapBorderStyleTitle",
     .value = Through(
         [] { return Gui().GUIMap->ActiveFrameStyle(); },
         [](float style) { Gui().GUIMap->SetActiveFrameStyle(static_cast<GUIMap::MinimapFrameStyle>(ToInt(style))); }),
     .usual = 0,
     .key = "MinimapFrame",
     .names = kMinimapFrames,
     .writesName = true,
     .options = {"Mobile.MapBorderDefault", "Mobile.MapBorderGolden", "Mobile.MapBorderRemix", "Mobile.MapBorderSticks",
                 "Mobile.MapBorderStoneGold", "Mobile.MapBorderTwigLeaf", "Mobile.MapBorderLeaf",
                 "Mobile.MapBorderRetro", "Mobile.MapBorderValkyrie"}},
    {.id = Id::EventProgressBar,
     .titleKey = MenuText::EventProgress,
     .value = SETTING_AT(Main::invasionProgressMode()),
     .usual = 2,
     .key = "InvasionBarMode",
     .options = {MenuText::Never, MenuText::Briefly, MenuText::Always}},
    {.id = Id::PageCollapseMode,
     .titleKey = "Mobile.PageCollapseModeTitle",
     .value = SETTING_AT(Gui().GUIPageIcons->PageMode),
     .usual = 0,
     .key = "PageCollapseMode",
     .options = {"Mobile.PageCollapse_CollapsedFullClosed", "Mobile.PageCollapse_FullClosed",
                 "Mobile.PageCollapse_CollapsedFull", "Mobile.PageCollapse_FullOnly"}},
    {.id = Id::InventoryCameraMovement,
     .titleKey = "Mobile.InventoryCameraMovementTitle",
     .value = SETTING_AT(Main::CameraMovementMode()),
     .usual = 0,
     .key = "CameraMovementMode",
     .options = {"Mobile.InventoryCameraMovementAuto", "Mobile.InventoryCameraMovementAlways",
                 "Mobile.InventoryCameraMovementDisabled"}},
    {.id = Id::SplitscreenPrimarySplit,
     .titleKey = "Mobile.SplitscreenPrimarySplitTitle",
     .value = Through([] { return UserManagement::SplitHorizontalFirst; }, SplitScreen),
     .usual = 0,
     .key = "SplitscreenHorizontal",
     .guests = Share,
     .options = {{"Mobile.SplitScreenHorizontal", 1}, {"Mobile.SplitScreenVertical", 0}}},

    {.id = Id::GraphicsQuality,
     .titleKey = "Mobile.GraphicsQualityTitle",
     .value = Through([] { return GraphicsQuality(); }, [](float quality) { Main::qaStyle() = ToInt(quality); }),
     .usual = 0,
     .key = "GraphicsQuality",
     .options = {"Mobile.GraphicsQualityAuto", "Mobile.GraphicsQualityHigh", "Mobile.GraphicsQualityMedium",
                 "Mobile.GraphicsQualityLow"}},
    {.id = Id::LightingMode,
     .titleKey = "Mobile.LightModeTitle",
     .value = Through([] { return Lighting::Mode(); }, SetLightMode),
     .usualHere = SmoothLightWithMuchMemory,
     .key = "LightingMode",
     .takesAnyNumber = true,
     .options = {{"Mobile.LightModeColor", static_cast<int>(LightMode::Color)},
                 {"Mobile.LightModeTrippy", static_cast<int>(LightMode::Trippy)}}},
    {.id = Id::WaterQuality,
     .titleKey = "Mobile.WaterQualityTitle",
     .value = Through([] { return Main::WaveQuality(); },
                      [](float quality) { Main::WaveQuality() = Clamp(ToInt(quality), 0, 3); }),
     .usualHere = [] { return DeviceKind::IsHandheld() ? 0.0f : 3.0f; },
     .key = "WaveQuality",
     .takesAnyNumber = true,
     .options = {"Mobile.WaterQualityOff", "Mobile.WaterQualityLow", "Mobile.WaterQualityMedium",
                 "Mobile.WaterQualityHigh"}},

    {.id = Id::LockOn,
     .titleKey = "Mobile.LockOnTitle",
     .value = Through([] { return LockOnHelper::UseMode(); }, SetLockOn),
     .usual = 2,
     .key = "LockOnPriority",
     .takesAnyNumber = true,
     .options = {{"Mobile.LockOnValueTargetClosest", 1}, {"Mobile.LockOnValueThreeDS", 2}}},
    {.id = Id::SmartCursorMode,
     .titleKey = "Mobile.SmartCursorModeTitle",
     .value = SETTING_AT(Main::cSmartCursorModeIsToggleAndNotHold()),
     .usual = 1,
     .key = "SmartCursorModeToggle",
     .options = {{"Mobile.SmartCursorModeToggle", 1}, {"Mobile.SmartCursorModeHold", 0}}},
    {.id = Id::SmartCursorPriority,
     .titleKey = "Mobile.SmartCursorAxePriorityTitle",
     .value = SETTING_AT(LocalUserGameState::Current().SmartAxeAfterPickaxe),
     .usual = 1,
     .key = "UseSmartAxeAfterSmartPickaxe",
     .options = {"Mobile.SmartCursorPriorityAxe", "Mobile.SmartCursorPriorityPickaxe"}},

    {.id = Id::LeftStickJump,
     .titleKey = "Mobile.LeftStickJumpTitle",
     .value = Through([] { return Gui().GUIVirtualInputController->JumpMode; }, SetStickJump),
     .usual = kUsualStickJump,
     .key = "LeftStickJump",
     .takesAnyNumber = true,
     .options = {"Mobile.LeftStickJumpValueDoubleTap", "Mobile.LeftStickJumpValueSingleTap",
                 "Mobile.LeftStickJumpValueUp", "Mobile.LeftStickJumpValueDisabled"}},
    {.id = Id::HorizontalInventory,
     .titleKey = "Mobile.UseHorizontalInventoryTitle",
     .value = SETTING_AT(Gui().GUIPageIcons->UseHorizontalInventory),
     .usualHere = [] { return DeviceKind::IsHandheld() ? 0.0f : 1.0f; },
     .key = "UseHorizontalHotbar",
     .options = {"Mobile.HotbarVertical", "Mobile.HotbarHorizontal"}},
    {.id = Id::TouchSmartCursorMode,
     .titleKey = "Mobile.TouchSmartCursorModeTitle",
     .value = SETTING_AT(Gui().VirtualControllerInputState->TouchSmartCursor),
     .usual = 0,
     .key = "TouchSmartCursorMode",
     .options = kSmartCursorModes},
    {.id = Id::TouchAimAndUseMode,
     .titleKey = "Mobile.TouchAimAndUseModeTitle",
     .value = SETTING_AT(Gui().VirtualControllerInputState->TouchAimAndUse),
     .usual = 0,
     .key = "TouchAimAndUseMode",
     .options = kAimModes},
    {.id = Id::AutoSelectModeTouch,
     .titleKey = "Mobile.AutoSelectModeTitle",
     .value = AutoSelect<&GUIVirtualInputController::AutoSelectToggleTouch,
                         &GUIVirtualInputController::AutoSelectToggleTouchValue>(),
     .usual = 0,
     .key = "AutoSelectTouchToggle",
     .options = kHeldOrToggled},

    {.id = Id::ControllerSmartCursorMode,
     .titleKey = "Mobile.ControllerSmartCursorModeTitle",
     .value = SETTING_AT(Gui().VirtualControllerInputState->ControllerSmartCursor),
     .usual = 0,
     .key = "ControllerSmartCursorMode",
     .options = kSmartCursorModes},
    {.id = Id::ControllerAimAndUseMode,
     .titleKey = "Mobile.ControllerAimAndUseModeTitle",
     .value = SETTING_AT(Gui().VirtualControllerInputState->ControllerAimAndUse),
     .usual = 1,
     .key = "ControllerAimAndUseMode",
     .options = kAimModes},
    {.id = Id::AutoSelectModeController,
     .titleKey = "Mobile.AutoSelectModeTitle",
     .value = AutoSelect<&GUIVirtualInputController::AutoSelectToggleController,
                         &GUIVirtualInputController::AutoSelectToggleControllerValue>(),
     .usual = 0,
     .key = "AutoSelectControllerToggle",
     .options = kHeldOrToggled},

    {.id = Id::EscapeKeyMode,
     .titleKey = "Mobile.EscapeKeyTitle",
     .value = Through([] { return Gui().GUIKeyboardMappings->EscapeOpensInventory(); },
                      [](float inventory) { Gui().GUIKeyboardMappings->SetEscapeOpensInventory(inventory != 0); }),
     .usual = 1,
     .key = "EscapeOpensInventory",
     .options = {{"Mobile.EscapeKeyInventory", 1}, {"Mobile.EscapeKeySettings", 0}}},
    {.id = Id::KeyboardMouseSmartCursorMode,
     .titleKey = "Mobile.KeyboardMouseSmartCursorModeTitle",
     .value = SETTING_AT(Gui().VirtualControllerInputState->MouseSmartCursor),
     .usual = 0,
     .key = "MouseSmartCursorMode",
     .options = kSmartCursorModes},
    {.id = Id::AutoSelectModeKeyboard,
     .titleKey = "Mobile.AutoSelectModeTitle",
     .value = AutoSelect<&GUIVirtualInputController::AutoSelectToggleKeyboard,
                         &GUIVirtualInputController::AutoSelectToggleKeyboardValue>(),
     .usual = 0,
     .key = "AutoSelectKeyboardToggle",
     .options = kHeldOrToggled},
    {.id = Id::ShiftQuickTrash,
     .titleKey = "Mobile.QuickTrash",
     .value = SETTING_AT(LocalUserGameState::Current().DisableLeftShiftTrashCan),
     .usual = 1,
     .key = "DisabledLeftShiftTrashCan",
     .options = {{"Mobile.Control", 1}, {"Mobile.Shift", 0}}},
};

} // namespace

// The span points at the constant array and copies nothing. The array lasts for the whole program,
// so callers may keep the span.
std::span<const SettingRow> SettingTable::Choices() {
    return kChoices;
}

} // namespace sod
