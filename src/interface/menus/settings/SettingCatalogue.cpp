#include "interface/menus/settings/SettingCatalogue.h"

#include "framework/graphics/TextureAtlasDB.h"
#include "framework/platform/DeviceKind.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/LocalUsers.h"
#include "game/state/Hsl.h"
#include "interface/core/LayoutShape.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/settings/ButtonSettings.h"
#include "interface/menus/settings/GUIPulldownSetting.h"
#include "interface/menus/settings/GUISliderSetting.h"
#include "interface/menus/settings/GUIToggleSetting.h"

namespace sod {

namespace SettingCatalogue {
namespace {

using enum GUISettingID;
using Platform = QelPlatformType;

constexpr Platform kXboxOrPS4 = Platform::XBOXONE | Platform::PS4;
constexpr bool kMobile = QelPlatform::IsCurrentPlatform(Platform::Mobile);
constexpr bool kConsole = QelPlatform::IsCurrentPlatform(Platform::Console | Platform::Stadia);

constexpr Platform AllBut(Platform shown) {
    return static_cast<Platform>(static_cast<int>(Platform::All) & ~static_cast<int>(shown));
}

struct HiddenOn {
    GUISettingID id;
    Platform platforms;
};

constexpr HiddenOn kHidden[] = {
    {FrameSkip, Platform::All},
    {TransferSaves, Platform::All},
    {AutoSaveFrequency, Platform::All},
    {TouchPadPinchZoom, AllBut(Platform::PS4)},
    {TouchPadPinchZoomMap, AllBut(Platform::PS4)},
    {PrimaryInput, AllBut(Platform::Mobile)},
    {EditTextureSettings, Platform::Console | Platform::Stadia},
    {ViewSocial, Platform::Switch | Platform::Stadia},
    {ViewMoreInfo, Platform::Switch | Platform::Stadia},
    {WaterQuality, Platform::Stadia},
    {MouseCursor, Platform::Stadia},
    {HorizontalInventory, kXboxOrPS4},
    {BatterySavingMode, Platform::Console},
    {ShowFPS, Platform::Console},
    {PasswordVisibility, Platform::Console},
    {EditVirtualControls, Platform::Console},
    {ActiveVCProfile, Platform::Console},
    {TouchAdvanced, Platform::Console},
    {PageOrientation, Platform::Console},
};

constexpr GUISettingID kTogglesOn[] = {AutoSave,
                                       HighlightNewItems,
                                       PickupText,
                                       PlacementPreview,
                                       GoreVisuals,
                                       Magnify,
                                       TooltipBackings,
                                       BatterySavingMode,
                                       BackgroundEnabled,
                                       LeftStickAiming,
                                       PinchZoom,
                                       PinchZoomMap,
                                       TouchPadPinchZoom,
                                       TouchPadPinchZoomMap,
                                       ControllerCraftToInventory,
                                       ControllerShowControlsBanner,
                                       PlacementGrid,
                                       MinersWobble,
                                       WindyEnvironment};
constexpr GUISettingID kTogglesOff[] = {ShowFPS, AutoSwing, ControllerSwapShoulderButtons, SmartCursorBlockPlacement,
                                        BuildGridSnap};
constexpr GUISettingID kTogglesByMemory[] = {MapEnabled, ScreenEffects};
constexpr GUISettingID kDoubleClicks[] = {EnableDoubleClick, EnableDoubleTap};
constexpr GUISettingID kTextureToggles[] = {UITexturesHigh,         CharacterTexturesHigh, ProjectileTexturesHigh,
                                            BackgroundTexturesHigh, GoreTexturesHigh,      GlowTexturesHigh,
                                            EnvironmentTexturesHigh};

struct PulldownDefault {
    GUISettingID id;
    /// -1 for one that has no fixed default.
    int option;
};

constexpr PulldownDefault kPulldowns[] = {
    {EventProgressBar, 2},
    {LockOn, 1},
    {LeftStickJump, kMobile ? 0 : 3},
    {PasswordVisibility, 1},
    {AutoPause, 1},
    {TouchSmartCursorMode, 0},
    {TouchAimAndUseMode, 0},
    {ActiveVCProfile, -1},
    {Language, -1},
    {Controls, -1},
    {ControllerAimAndUseMode, 1},
    {ControllerSmartCursorMode, 0},
    {LightingMode, kConsole ? 0 : 1},
    {GraphicsQuality, 0},
    {HorizontalInventory, -1},
    {MiniMapBorderStyle, 0},
    {PlayerBarStyle, 1},
    {EscapeKeyMode, 0},
    {MiniMapSize, kConsole ? 1 : 0},
    {SmartCursorMode, 0},
    {SmartCursorPriority, 1},
    {KeyboardMouseSmartCursorMode, 0},
    {WaterQuality, QelPlatform::IsCurrentPlatform(Platform::Mobile | Platform::Stadia) ? 0 : 3},
    {SplitscreenPrimarySplit, 1},
    {ShiftQuickTrash, 0},
    {PageCollapseMode, 0},
    {AutoSelectModeTouch, 0},
    {AutoSelectModeController, 0},
    {AutoSelectModeKeyboard, 0},
    {InventoryCameraMovement, 0},
    {PrimaryInput, 0},
};

struct SliderDefault {
    GUISettingID id;
    /// Along the slider, from 0 to 1.
    float position;
};

constexpr SliderDefault kSliders[] = {
    {Sound, 1},
    {Ambient, 0.75f},
    {Music, 0.75f},
    {TooltipTime, 3 / 15.0f},
    {TooltipFadeTime, 1 / 15.0f},
    {Parallex, 0.6f},
    {TouchAimSensitivity, 0.5f},
    {ControllerInterfaceMovementRepeatDelay, 35 / 95.0f},
    {ControllerInterfaceMovementDelay, 5 / 45.0f},
    {ControllerAimSensitivity, 0.5f},
    {ScrollSensitivity, 0.5f},
};

constexpr GUISettingID kLinks[] = {WikiButton,    ForumButton,   DiscordButton,  SupportButton, YoutubeButton,
                                   TwitterButton, PrivacyButton, FacebookButton, RedditButton,  Credits};

constexpr GUISettingID kOpeners[] = {EditInterface,
                                     EditSafeRegion,
                                     EditVirtualControls,
                                     EditControllerMappings,
                                     EditKeyboardMappings,
                                     ResetAll,
                                     EditControllerProfile,
                                     ResetCursorModes,
                                     EditTextureSettings,
                                     ViewMoreInfo,
                                     ViewSocial,
                                     TransferSaves,
                                     InterfaceAdvanced,
                                     VideoAdvanced,
                                     GameplayControlsAdvanced,
                                     TouchAdvanced,
                                     ControllerAdvanced,
                                     KeyboardMouseAdvanced,
                                     MouseCursor,
                                     ControllerCursor,
                                     TouchCursor};

bool Lists(std::span<const GUISettingID> ids, GUISettingID id) {
    return std::ranges::count(ids, id) != 0;
}

template <class Row>
void AddRows(SettingEntries& rows, std::span<const GUISettingID> ids) {
    for (const GUISettingID id : ids) {
        rows.Add(std::make_shared<Row>(id));
    }
}

std::optional<bool> ToggleDefault(GUISettingID id) {
    if (Lists(kTogglesByMemory, id)) {
        return GUILowMemoryPopup::HasAmpleMemory();
    }
    if (Lists(kDoubleClicks, id)) {
        return DeviceKind::IsHandheld();
    }
    return Lists(kTogglesOn, id) || Lists(kTogglesOff, id) ? std::optional(Lists(kTogglesOn, id)) : std::nullopt;
}

/// Without an address there is nothing to open, nor any use in the page that would list it.
bool LeadsNowhere(GUISettingID id) {
    if (id == ViewSocial || id == ViewMoreInfo) {
        return std::ranges::all_of(kLinks, LeadsNowhere);
    }
    return Lists(kLinks, id) && GUILinkButtonSetting(id).Link().empty();
}

} // namespace

SettingEntries CreateRows() {
    SettingEntries rows;
    for (const auto ids : std::initializer_list<std::span<const GUISettingID>>{
             kTogglesOn, kTogglesOff, kTogglesByMemory, kDoubleClicks, kTextureToggles}) {
        AddRows<GUIToggleSetting>(rows, ids);
    }
    AddRows<GUILinkButtonSetting>(rows, kLinks);
    AddRows<GUIOpenUIButtonSetting>(rows, kOpeners);
    for (const PulldownDefault& pulldown : kPulldowns) {
        rows.Add(std::make_shared<GUIPulldownSetting>(pulldown.id));
    }
    for (const SliderDefault& slider : kSliders) {
        rows.Add(std::make_shared<GUISliderSetting>(slider.id));
    }
    for (int id = static_cast<int>(MouseCursorH); id <= static_cast<int>(TouchCursorBorderO); id++) {
        if (CursorColourPart::Of(static_cast<GUISettingID>(id))) {
            rows.Add(std::make_shared<GUISliderSetting>(static_cast<GUISettingID>(id)));
        }
    }
    return rows;
}

bool IsHidden(GUISettingID id) {
    if (id == EditControllerProfile) {
        return ControllerDeviceManager::Instance()->UnconfiguredList.empty();
    }
    if (id == SplitscreenPrimarySplit) {
        return DeviceKind::IsHandheld();
    }
    if (id == ResetAll) {
        return !Main::gameMenu();
    }
    const HiddenOn* rule = FindSetting(kHidden, id);
    return (rule != nullptr && QelPlatform::IsCurrentPlatform(rule->platforms)) || LeadsNowhere(id);
}

bool IsDisabled(GUISettingID id, SettingsOverlayOptionCategories_Layout::Category shown) {
    // Everybody on the screen has these, so they are the first user's to choose.
    constexpr GUISettingID kOfDevice[] = {Language,       SplitscreenPrimarySplit, BatterySavingMode,
                                          EditSafeRegion, EditTextureSettings,     AutoSave,
                                          PrimaryInput,   ActiveVCProfile,         EditVirtualControls};
    if (!Main::IsPrimaryUser() && Lists(kOfDevice, id)) {
        return true;
    }
    constexpr GUISettingID kFixedWhenStreamed[] = {FrameSkip, BatterySavingMode, ShowFPS, GraphicsQuality};
    const bool touchPage = shown == SettingsOverlayOptionCategories_Layout::Category::Touch;
    return (touchPage && QelPlatform::IsCurrentPlatform(kXboxOrPS4 | Platform::Stadia)) ||
           (Lists(kFixedWhenStreamed, id) && QelPlatform::IsCurrentPlatform(Platform::Stadia));
}

void ResetSetting(GUISettingID id) {
    if (id < Sound || id > ResetAll) {
        Log::Error("Missing Setting:{}", ShapeOf<GUISettingID>().NameOf(static_cast<int>(id)));
    } else if (const std::optional<bool> on = ToggleDefault(id)) {
        GUIToggleSetting(id).Set(*on);
    } else if (Lists(kTextureToggles, id)) {
        for (const GUISettingID group : kTextureToggles) {
            GUIToggleSetting(group).Set(kConsole || TextureAtlasDB::DefaultTexturesHigh());
        }
    } else if (id == HorizontalInventory) {
        GUIPulldownSetting(id).SetOption(DeviceKind::IsHandheld() ? 0 : 1);
    } else if (const PulldownDefault* pulldown = FindSetting(kPulldowns, id);
               pulldown != nullptr && pulldown->option >= 0) {
        GUIPulldownSetting(id).SetOption(pulldown->option);
    } else if (const SliderDefault* slider = FindSetting(kSliders, id)) {
        GUISliderSetting(id).SetValue(slider->position);
    } else if (const std::optional<CursorColourPart> part = CursorColourPart::Of(id)) {
        part->colour = part->usual;
        part->hsl = Main::rgbToHsl(part->usual);
    }
}

} // namespace SettingCatalogue

} // namespace sod
