#include "interface/menus/settings/SettingChoices.h"

#include "engine/input/Gamepads.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/controls/LockOnHelper.h"
#include "game/creative/CreativePowerManager.h"
#include "game/world/light/Lighting.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/map/GUIMap.h"
#include "interface/menus/MenuControls.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {

using Menus::Gui;

namespace {

using Id = GUISettingID;
using Keys = std::initializer_list<const char*>;
using Setter = std::function<void(int option)>;

constexpr Array<int, 7> LanguageMappingIndices{1, 2, 3, 4, 5, 6, 8};

SettingChoice Choice(const char* titleKey, Keys optionKeys, int current, Setter choose) {
    SettingChoice choice{Language::GetTextValue(titleKey), {}, current, std::move(choose)};
    for (const char* key : optionKeys) {
        choice.options.Add(Language::GetTextValue(key));
    }
    return choice;
}

/// The variable holds the option's index.
template <class T>
SettingChoice Indexed(const char* titleKey, Keys optionKeys, T& variable) {
    return Choice(titleKey, optionKeys, static_cast<int>(variable),
                  [&variable](int option) { variable = static_cast<T>(option); });
}

/// The flag is set by the first of two options.
SettingChoice FirstSets(const char* titleKey, Keys optionKeys, bool& flag) {
    return Choice(titleKey, optionKeys, flag ? 0 : 1, [&flag](int option) { flag = option == 0; });
}

/// Any value that is no option's shows as the first.
SettingChoice OrFirst(SettingChoice choice) {
    choice.current = choice.options.IndexInRange(choice.current) ? choice.current : 0;
    return choice;
}

SettingChoice SmartCursor(const char* titleKey, CursorInputMode& mode) {
    return Indexed(
        titleKey,
        {"Mobile.CursorModeItem", "Mobile.CursorModeGlobal", "Mobile.CursorModeDisabled", "Mobile.CursorModeEnabled"},
        mode);
}

SettingChoice AimAndUse(const char* titleKey, CursorInputMode& mode) {
    return Indexed(
        titleKey,
        {"Mobile.CursorModeItem", "Mobile.CursorModeGlobal", "Mobile.CursorModeAimOnly", "Mobile.CursorModeAimAndUse"},
        mode);
}

SettingChoice AutoSelect(bool& isToggle, bool& toggledOn) {
    return Choice("Mobile.AutoSelectModeTitle", {"Mobile.AutoSelectHeld", "Mobile.AutoSelectToggle"}, isToggle,
                  [&](int option) {
                      isToggle = option == 1;
                      toggledOn = false;
                  });
}

SettingChoice Languages() {
    SettingChoice choice = Choice("Mobile.LanguageOptionTitle", {}, -1, [](int option) {
        LanguageManager::Instance().SetLanguage(LanguageMappingIndices[option]);
        InterfaceStyles_Layout::Instance->RefreshProfileNames();
    });
    for (const int legacyId : LanguageMappingIndices) {
        choice.current = legacyId == Language::ActiveCulture().LegacyId ? choice.options.Count() : choice.current;
        choice.options.Add(GetLanguageFromLegacyId(legacyId));
    }
    // A device may have started the game in one that is not offered.
    choice.unlisted = GetLanguageFromLegacyId(Language::ActiveCulture().LegacyId);
    return choice;
}

SettingChoice TouchProfiles() {
    constexpr float kWidestName = 800;
    static constexpr Array<const char*, 4> kIds{"Profile1", "Profile2", "Profile3", "Profile4"};
    VirtualControlsStyles_Layout& styles = Deref(VirtualControlsStyles_Layout::Instance);
    SettingChoice choice = Choice("Mobile.VirtualControlProfile", {}, -1,
                                  [&styles](int option) { styles.SetActiveProfile(styles.GetProfile(kIds[option])); });
    for (const char* id : kIds) {
        const VirtualControlsProfile_Layout& profile = Deref(styles.GetProfile(id));
        choice.current = &profile == styles.ActiveProfile() ? choice.options.Count() : choice.current;
        choice.options.Add(
            profile.GetDisplayName(kWidestName, SettingsOverlay_Layout::Instance->PulldownTemplate.Option1.Label));
    }
    return choice;
}

SettingChoice InterfaceProfiles() {
    using Styles = InterfaceStyles_Layout;
    // A phone has no split screen.
    static constexpr Array<int, 3> kSlots{
        Styles::FullscreenSlot,
        QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) ? Styles::TouchSlot : Styles::SplitscreenSlot,
        Styles::TouchSlot};
    SettingChoice choice = Choice("Mobile.InterfaceProfileTitle", {}, -1, [](int option) {
        Styles::SetActiveLayout(Styles::CustomProfiles[kSlots[option]].get());
    });
    for (int option = 0; option < (QelPlatform::IsCurrentPlatform(QelPlatformType::Switch) ? 3 : 2); option++) {
        const InterfaceProfile_Layout& profile = Deref(Styles::CustomProfiles[kSlots[option]]);
        choice.current = &profile == Styles::Active() ? option : choice.current;
        choice.options.Add(profile.ProfileName);
    }
    return choice;
}

SettingChoice UnconfiguredPads() {
    const auto& pads = ControllerDeviceManager::Instance()->UnconfiguredList;
    SettingChoice choice = Choice("Mobile.ControllerDeviceTitle", {},
                                  pads.IndexOf(GUIControllerHardwareProfile::CurrentDevice), [&pads](int option) {
                                      GUIControllerHardwareProfile::UpdateAndSaveCurrentProfile();
                                      GUIControllerHardwareProfile::Open(pads[option]);
                                  });
    for (const auto& pad : pads) {
        choice.options.Add(pad->Device->name);
    }
    return choice;
}

/// Its options have no words: the row draws their glyphs.
SettingChoice PadFaces() {
    constexpr int kSchemes = 8;
    SettingChoice choice = Indexed("Mobile.ControllerDeviceFaceTitle", {}, GUIControllerHardwareProfile::ActiveScheme);
    choice.options = List<std::string>(kSchemes);
    return choice;
}

SettingChoice BuildRange() {
    auto& power = CreativePowerManager::Instance().GetPower<CreativePowers::FarPlacementRangePower>();
    const int current = power.IsEnabledForPlayer(Main::myPlayer()) ? 0 : 1;
    return Choice("Mobile.BuildRangeTitle", {"Mobile.RangeCheckIncreased", "Mobile.RangeCheckNormal"}, current,
                  [&power, current](int option) {
                      if (option != current) {
                          power.RequestUse();
                      }
                  });
}

SettingChoice InterfaceChoiceOf(Id id) {
    GUIInstance& gui = Gui();
    GUIPageIcons& pages = *gui.GUIPageIcons;
    switch (id) {
    case Id::EventProgressBar:
        return Indexed("LegacyMenu.123", {"LegacyMenu.124", "LegacyMenu.125", "LegacyMenu.126"},
                       Main::invasionProgressMode());
    case Id::ChatOrder:
        return Choice("Mobile.ChatOrderTitle", {"Mobile.ChatOrderValueTopDown", "Mobile.ChatOrderValueBottomUp"},
                      gui.GUIMultiplayerChat->ChatOrder(),
                      [](int option) { Gui().GUIMultiplayerChat->SetChatOrder(option); });
    case Id::HorizontalInventory:
        return Indexed("Mobile.UseHorizontalInventoryTitle", {"Mobile.HotbarVertical", "Mobile.HotbarHorizontal"},
                       pages.UseHorizontalInventory);
    case Id::PlayerBarStyle:
        return Indexed("Mobile.PlayerBarStyleTitle",
                       {"Mobile.PlayerBarsDefault", "Mobile.PlayerBarsNew", "Mobile.PlayerBarsHorizontal"},
                       gui.GUIHearts->ActiveSet);
    case Id::MiniMapBorderStyle:
        return Choice("Mobile.MiniMapBorderStyleTitle",
                      {"Mobile.MapBorderDefault", "Mobile.MapBorderGolden", "Mobile.MapBorderRemix",
                       "Mobile.MapBorderSticks", "Mobile.MapBorderStoneGold", "Mobile.MapBorderTwigLeaf",
                       "Mobile.MapBorderLeaf", "Mobile.MapBorderRetro", "Mobile.MapBorderValkyrie"},
                      static_cast<int>(gui.GUIMap->ActiveFrameStyle()), [](int option) {
                          Gui().GUIMap->SetActiveFrameStyle(static_cast<GUIMap::MinimapFrameStyle>(option));
                      });
    case Id::MiniMapSize:
        return Indexed("Mobile.MiniMapSizeTitle", {"Mobile.MinimapSmall", "Mobile.MinimapLarge"}, gui.UseLargeMinimap);
    case Id::InventoryPageMode:
        return Indexed("Mobile.InventoryPageCountTitle", {"Mobile.Inventory2Pages", "Mobile.Inventory4Pages"},
                       pages.UseConsoleStyle);
    case Id::InterfaceProfile:
        return InterfaceProfiles();
    case Id::PageOrientation:
        return Choice("Mobile.PageOrientationTitle", {"Mobile.HotbarVertical", "Mobile.HotbarHorizontal"},
                      pages.UseHorizontalPages(), [](int) {});
    case Id::PageCollapseMode:
        return Indexed("Mobile.PageCollapseModeTitle",
                       {"Mobile.PageCollapse_CollapsedFullClosed", "Mobile.PageCollapse_FullClosed",
                        "Mobile.PageCollapse_CollapsedFull", "Mobile.PageCollapse_FullOnly"},
                       pages.PageMode);
    case Id::InventoryCameraMovement:
        return Indexed("Mobile.InventoryCameraMovementTitle",
                       {"Mobile.InventoryCameraMovementAuto", "Mobile.InventoryCameraMovementAlways",
                        "Mobile.InventoryCameraMovementDisabled"},
                       Main::CameraMovementMode());
    default:
        return {};
    }
}

SettingChoice CursorChoiceOf(Id id) {
    VirtualControllerInputState& modes = *Gui().VirtualControllerInputState;
    GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    switch (id) {
    case Id::LockOn:
        return Choice("Mobile.LockOnTitle", {"Mobile.LockOnValueTargetClosest", "Mobile.LockOnValueThreeDS"},
                      static_cast<int>(LockOnHelper::UseMode()) - 1,
                      [](int option) { LockOnHelper::UseMode() = static_cast<LockOnHelper::LockOnMode>(option + 1); });
    case Id::TouchSmartCursorMode:
        return SmartCursor("Mobile.TouchSmartCursorModeTitle", modes.TouchSmartCursor);
    case Id::ControllerSmartCursorMode:
        return SmartCursor("Mobile.ControllerSmartCursorModeTitle", modes.ControllerSmartCursor);
    case Id::KeyboardMouseSmartCursorMode:
        return SmartCursor("Mobile.KeyboardMouseSmartCursorModeTitle", modes.MouseSmartCursor);
    case Id::TouchAimAndUseMode:
        return AimAndUse("Mobile.TouchAimAndUseModeTitle", modes.TouchAimAndUse);
    case Id::ControllerAimAndUseMode:
        return AimAndUse("Mobile.ControllerAimAndUseModeTitle", modes.ControllerAimAndUse);
    case Id::SmartCursorMode:
        return FirstSets("Mobile.SmartCursorModeTitle", {"Mobile.SmartCursorModeToggle", "Mobile.SmartCursorModeHold"},
                         Main::cSmartCursorModeIsToggleAndNotHold());
    case Id::SmartCursorPriority:
        return Indexed("Mobile.SmartCursorAxePriorityTitle",
                       {"Mobile.SmartCursorPriorityAxe", "Mobile.SmartCursorPriorityPickaxe"},
                       LocalUserGameState::Current().SmartAxeAfterPickaxe);
    case Id::AutoSelectModeTouch:
        return AutoSelect(controls.AutoSelectToggleTouch, controls.AutoSelectToggleTouchValue);
    case Id::AutoSelectModeController:
        return AutoSelect(controls.AutoSelectToggleController, controls.AutoSelectToggleControllerValue);
    case Id::AutoSelectModeKeyboard:
        return AutoSelect(controls.AutoSelectToggleKeyboard, controls.AutoSelectToggleKeyboardValue);
    default:
        return {};
    }
}

SettingChoice ControlsChoiceOf(Id id) {
    GUIInstance& gui = Gui();
    switch (id) {
    case Id::LeftStickJump:
        return Indexed("Mobile.LeftStickJumpTitle",
                       {"Mobile.LeftStickJumpValueDoubleTap", "Mobile.LeftStickJumpValueSingleTap",
                        "Mobile.LeftStickJumpValueUp", "Mobile.LeftStickJumpValueDisabled"},
                       gui.GUIVirtualInputController->JumpMode);
    case Id::Controls:
        return Choice("Mobile.ControllerScheme",
                      {"ControllerSchemes.Default", "ControllerSchemes.Advanced", "ControllerSchemes.Console",
                       "ControllerSchemes.Custom"},
                      static_cast<int>(gui.GUIControllerMappings->mapping), [](int option) {
                          Gui().GUIControllerMappings->SetMapping(static_cast<ControllerMappingType>(option));
                      });
    case Id::ActiveVCProfile:
        return TouchProfiles();
    case Id::ControllerDevice:
        return UnconfiguredPads();
    case Id::ControllerDeviceFace:
        return PadFaces();
    case Id::EscapeKeyMode:
        return Choice("Mobile.EscapeKeyTitle", {"Mobile.EscapeKeyInventory", "Mobile.EscapeKeySettings"},
                      !gui.GUIKeyboardMappings->EscapeOpensInventory(),
                      [](int option) { Gui().GUIKeyboardMappings->SetEscapeOpensInventory(option == 0); });
    case Id::ShiftQuickTrash:
        return FirstSets("Mobile.QuickTrash", {"Mobile.Control", "Mobile.Shift"},
                         LocalUserGameState::Current().DisableLeftShiftTrashCan);
    case Id::PrimaryInput:
        return Choice("Mobile.PrimaryInputTitle", {"Mobile.PrimaryInputAuto", "Mobile.PrimaryInputTouch"},
                      XNAEmberRunner::MobileTouchLocked(),
                      [](int option) { XNAEmberRunner::SetMobileTouchLocked(option == 1); });
    default:
        return {};
    }
}

SettingChoice GameChoiceOf(Id id) {
    switch (id) {
    case Id::Language:
        return Languages();
    case Id::AutoPause:
        return Indexed("Mobile.AutoPauseTitle",
                       {"Mobile.AutopauseDisabled", "Mobile.AutopauseMenus", "Mobile.AutopauseInventory"},
                       Main::autoPause());
    case Id::PasswordVisibility:
        return FirstSets("Mobile.PasswordVisibilityTitle",
                         {"Mobile.PasswordVisibilityValueHidden", "Mobile.PasswordVisibilityValueVisible"},
                         Main::HidePassword());
    case Id::BuildRange:
        return BuildRange();
    case Id::LightingMode:
        return Choice("Mobile.LightModeTitle", {"Mobile.LightModeColor", "Mobile.LightModeTrippy"},
                      Lighting::Mode() == LightMode::Color    ? 0
                      : Lighting::Mode() == LightMode::Trippy ? 1
                                                              : -1,
                      [](int option) { Lighting::SetMode(option == 0 ? LightMode::Color : LightMode::Trippy); });
    case Id::GraphicsQuality:
        return OrFirst(Indexed("Mobile.GraphicsQualityTitle",
                               {"Mobile.GraphicsQualityAuto", "Mobile.GraphicsQualityHigh",
                                "Mobile.GraphicsQualityMedium", "Mobile.GraphicsQualityLow"},
                               Main::qaStyle()));
    case Id::WaterQuality:
        return OrFirst(Indexed("Mobile.WaterQualityTitle",
                               {"Mobile.WaterQualityOff", "Mobile.WaterQualityLow", "Mobile.WaterQualityMedium",
                                "Mobile.WaterQualityHigh"},
                               Main::WaveQuality()));
    case Id::SplitscreenPrimarySplit:
        return Choice("Mobile.SplitscreenPrimarySplitTitle",
                      {"Mobile.SplitScreenHorizontal", "Mobile.SplitScreenVertical"},
                      !UserManagement::SplitHorizontalFirst, [](int option) {
                          UserManagement::SplitHorizontalFirst = option == 0;
                          UserManagement::UpdateViewPorts();
                      });
    default:
        return {};
    }
}

} // namespace

SettingChoice ChoiceOf(GUISettingID id) {
    for (const auto topic : {GameChoiceOf, InterfaceChoiceOf, CursorChoiceOf, ControlsChoiceOf}) {
        if (SettingChoice choice = topic(id); choice.choose) {
            return choice;
        }
    }
    return {};
}

std::string GetLanguageFromLegacyId(int legacyId) {
    constexpr Array<const char*, 12> kNames{"Language.English",
                                            "Language.German",
                                            "Language.Italian",
                                            "Language.French",
                                            "Language.Spanish",
                                            "Language.Russian",
                                            "Language.ChineseSimplified",
                                            "Language.Portuguese",
                                            "Language.Polish",
                                            "Language.Japanese",
                                            "Language.Korean",
                                            "Language.ChineseTraditional"};
    return legacyId >= 1 && legacyId <= kNames.Length() ? Language::GetTextValue(kNames[legacyId - 1]) : "";
}

} // namespace sod
