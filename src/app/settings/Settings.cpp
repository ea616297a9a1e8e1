// Which key of config.json goes where.
#include "app/startup/Startup.h"
#include "content/localization/GameCulture.h"
#include "content/localization/LanguageManager.h"
#include "content/localization/Localisation.h"
#include "engine/Application.h"
#include "engine/Screen.h"
#include "engine/WindowMode.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "framework/platform/DeviceKind.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/DeviceVPPICalculator.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/services/Release.h"
#include "game/achievements/AchievementInitializer.h"
#include "game/controls/LockOnHelper.h"
#include "game/saves/FavoritesFile.h"
#include "game/saves/Preferences.h"
#include "game/state/DeviceSettings.h"
#include "game/state/DisplayMode.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/world/light/LightMode.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/elements/InGameNotificationsTracker.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/map/GUIMap.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/effects/ScreenPostProcessor.h"

namespace sod::Main {
namespace {

constexpr bool kPhone = QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile);
constexpr int kMillisecondsPerMinute = 60'000;

constexpr std::string_view kPauseModes[] = {"Disabled", "Menus", "Inventory"};
constexpr std::string_view kResourceSets[] = {"Default", "New", "HorizontalBars"};
constexpr std::string_view kMinimapFrames[] = {"Default",  "Golden", "Remix", "Sticks",  "StoneGold",
                                               "TwigLeaf", "Leaf",   "Retro", "Valkyrie"};

constexpr std::pair<const char*, TextureAtlasDB::QualityGroup*> kTextureGroups[] = {
    {"BackgroundTexturesHigh", &TextureAtlasDB::BackgroundTexturesHigh},
    {"UITexturesHigh", &TextureAtlasDB::UITexturesHigh},
    {"CharacterTexturesHigh", &TextureAtlasDB::CharacterTexturesHigh},
    {"ProjectileTexturesHigh", &TextureAtlasDB::ProjectileTexturesHigh},
    {"GoreTexturesHigh", &TextureAtlasDB::GoreTexturesHigh},
    {"GlowTexturesHigh", &TextureAtlasDB::GlowTexturesHigh},
    {"EnvironmentTexturesHigh", &TextureAtlasDB::EnvironmentTexturesHigh},
};

/// Moves settings between the store and their variables, so that one list serves both loading and saving.
struct Transfer {
    Preferences& store;
    bool saving;

    template <class T>
    void operator()(const std::string& key, T& value, std::type_identity_t<T> fallback) const {
        if (saving) {
            store.Put(key, value);
        } else {
            value = store.Get(key, fallback);
        }
    }

    /// One of four options.
    template <class Enum>
    void Mode(const std::string& key, Enum& value, int fallback = 0) const {
        (*this)(key, value, static_cast<Enum>(fallback));
        if (static_cast<unsigned>(value) > 3) {
            value = static_cast<Enum>(fallback);
        }
    }

    /// Read by name or number; anything else gives the first option.
    template <class Enum>
    void Named(const std::string& key, Enum& value, std::span<const std::string_view> names,
               const char* fallback) const {
        const std::string text = saving ? std::to_string(static_cast<int>(value)) : store.Get(key, fallback);
        std::size_t chosen = 0;
        for (std::size_t index = 0; index < names.size(); index++) {
            if (text == names[index] || text == std::to_string(index)) {
                chosen = index;
            }
        }
        if (saving) {
            store.Put(key, names[chosen]);
        } else {
            value = static_cast<Enum>(chosen);
        }
    }

    void Rgb(const std::string& key, Color& color, Color fallback) const {
        (*this)(key + "R", color.R, fallback.R);
        (*this)(key + "G", color.G, fallback.G);
        (*this)(key + "B", color.B, fallback.B);
    }
};

bool HasAmpleMemory() {
    return engine::Application::SystemMemoryMegabytes() > 1024;
}

void TransferGameplay(const Transfer& setting) {
    LocalUserGameState& state = LocalUserGameState::Current();
    setting("MapEnabled", mapEnabled(), HasAmpleMemory());
    setting("InvasionBarMode", invasionProgressMode(), 2);
    setting("AutoSave", autoSave(), true);
    setting("PlacementPreview", placementPreview(), true);
    setting("GoreVisualsAllowed", state.ChildSafetyDisabled, true);
    setting("WorldRollbacksToKeep", WorldRollingBackupsCountToKeep, 1);
    setting("TeamNameplateDistance", teamNamePlateDistance, 2000);
    setting("VolumeSound", soundVolume(), 1);
    setting("VolumeAmbient", ambientVolume(), 0.75f);
    setting("VolumeMusic", musicVolume(), 0.75f);
    setting("UnlockMusicSwap", VelmoraMusicUnlocked(), VelmoraMusicUnlocked());
    setting("ClientUUID", clientUUID, clientUUID);
    setting("UseSmartCursorForCommonBlocks", state.SmartBlocksEnabled, false);
    setting("UseSmartAxeAfterSmartPickaxe", state.SmartAxeAfterPickaxe, true);
    setting("DisabledLeftShiftTrashCan", state.DisableLeftShiftTrashCan, true);
    setting("HighlightNewItems", state.HighlightNewItems, true);
    setting("HidePasswords", HidePassword(), true);
    setting("ReverseUpDownForArmorSetBonuses", ReversedUpDownArmorSetBonuses(), false);
}

void TransferPicture(const Transfer& setting) {
    setting("CameraMovementMode", CameraMovementMode(), 0);
    setting("DisableIntenseVisualEffects", DisableIntenseVisualEffects(), false);
    setting("WaveQuality", WaveQuality(), kPhone ? 0 : 3);
    setting("WindowMaximized", screenMaximized, screenMaximized);
    setting("GraphicsQuality", qaStyle(), 0);
    setting("BackgroundEnabled", BackgroundEnabled(), true);
    setting("Parallax", caveParallax(), 0.88f);
    setting("MinersWobble", SettingsEnabled_MinersWobble(), true);
    setting("TilesSwayInWind", SettingsEnabled_TilesSwayInWind(), true);
    setting("ScreenEffectsEnabled", ScreenPostProcessor::Enabled(), HasAmpleMemory());
    setting("FrameRateEnabled", showFrameRate(), false);
}

void TransferInterface(const Transfer& setting, GUIInstance& gui) {
    setting("UseHorizontalHotbar", gui.GUIPageIcons->UseHorizontalInventory, !DeviceKind::IsHandheld());
    setting("EnableDoubleClick", gui.GUIPageIcons->EnableDoubleClick, DeviceKind::IsHandheld());
    setting.Mode("PageCollapseMode", gui.GUIPageIcons->PageMode);
    setting.Named("PlayerResourcesSet", gui.GUIHearts->ActiveSet, kResourceSets, "New");
    GUIMap::MinimapFrameStyle minimapFrame = gui.GUIMap->ActiveFrameStyle();
    setting.Named("MinimapFrame", minimapFrame, kMinimapFrames, "Default");
    if (!setting.saving) {
        gui.GUIMap->SetActiveFrameStyle(minimapFrame);
    }
    setting("MinimapSizeLarge", gui.UseLargeMinimap, !kPhone);
    setting("TooltipTime", tooltipTime(), 1);
    setting("InventoryTooltipTime", inventoryTooltipTime(), 3);
    setting("HoverTextBoxes", SettingsEnabled_OpaqueBoxBehindTooltips(), true);
    setting("ShowItemText", showItemText(), true);
    setting("MouseShowBuildingGrid", MouseShowBuildingGrid(), true);
    setting("PinchZoomEnabled", gui.GUIZoom->PinchZoomWorldEnabled, true);
    setting("PinchZoomMapEnabled", gui.GUIZoom->PinchZoomMapEnabled, true);
    setting("DefaultWorldZoomScale", gui.GUIZoom->DefaultWorldZoomScale, gui.GUIZoom->GetDefaultWorldZoomScale());
    setting.Rgb("MKColor", mouseColor(), Color(255, 50, 95));
    setting.Rgb("MKBorderColor", MouseBorderColor(), Color::White);
    setting("MKBorderColorA", MouseBorderColor().A, 64);
    setting.Rgb("ControllerColor", ControllerColor(), Color::White);
    setting.Rgb("ControllerBorderColor", ControllerBorderColor(), Color::Black);
    setting("ControllerBorderColorA", ControllerBorderColor().A, 0);
}

void TransferControls(const Transfer& setting, GUIInstance& gui) {
    GUIVirtualInputController& controls = *gui.GUIVirtualInputController;
    setting("GridSnapEnabled", controls.EnableBuildGridSnap, false);
    setting("AutoSelectTouchToggle", controls.AutoSelectToggleTouch, false);
    setting("AutoSelectControllerToggle", controls.AutoSelectToggleController, false);
    setting("AutoSelectKeyboardToggle", controls.AutoSelectToggleKeyboard, false);
    setting("TouchAimSensitivity", controls.TouchAimSensitivity, 1);
    setting("ControllerStashCrafted", controls.StashCraftedItems, true);
    setting.Mode("LeftStickJump", controls.JumpMode, kPhone ? 0 : 3);
    setting.Mode("TouchAimAndUseMode", gui.VirtualControllerInputState->TouchAimAndUse);
    setting.Mode("TouchSmartCursorMode", gui.VirtualControllerInputState->TouchSmartCursor);
    setting.Mode("MouseSmartCursorMode", gui.VirtualControllerInputState->MouseSmartCursor);
    setting("TouchControlsProfile", VirtualControlsStyles_Layout::LastUsedProfile, "Profile1");
    bool escapeOpensInventory = gui.GUIKeyboardMappings->EscapeOpensInventory();
    setting("EscapeOpensInventory", escapeOpensInventory, true);
    gui.GUIKeyboardMappings->SetEscapeOpensInventory(escapeOpensInventory);
    setting("ScrollSensitivity", ScrollSensitivity(), 1);
    setting("SmartCursorModeToggle", cSmartCursorModeIsToggleAndNotHold(), true);
}

void TransferAll(const Transfer& setting, GUIInstance& gui) {
    TransferGameplay(setting);
    TransferPicture(setting);
    TransferInterface(setting, gui);
    TransferControls(setting, gui);
}

/// The settings that are not stored as they are kept.
void LoadDerivedSettings(Preferences& store, GUIInstance& gui) {
    const Transfer setting{store, false};
    setting.Named("AutoPauseMode", autoPause(), kPauseModes, "Menus");
    XNAEmberRunner::SetMobileTouchLocked(kPhone && store.Get("PrimaryInputTouch", false));
    gui.GUIPageIcons->UseConsoleStyle = true;
    multiplayerNPCSmoothingRange = 300;
    setting("UseStormEffect", UseStormEffects(), true);
    setting("UseHeatDistortion", UseHeatDistortion(), true);
    setting("ShowControlsBanner", gui.GUIControlsBanner->ShowBanner, true);
    gui.GUIControlsBanner->ShowBanner |= !IsPrimaryUser();
    WaveQuality() = Clamp(WaveQuality(), 0, 3);
    sodhavensFixedTiming = false;
    LightMode lighting = LightMode::Color;
    setting.Mode(
        "LightingMode", lighting,
        static_cast<int>(engine::Application::SystemMemoryMegabytes() >= 4096 ? LightMode::Color : LightMode::Trippy));
    Lighting::SetMode(lighting);
    bgScroll() = ToInt(Round((1 - caveParallax()) * 500));
    const bool closest = store.Get("LockOnPriority", -1) == static_cast<int>(LockOnHelper::LockOnMode::TargetClosest);
    LockOnHelper::UseMode() = closest ? LockOnHelper::LockOnMode::TargetClosest : LockOnHelper::LockOnMode::ThreeDS;
    AutoSaveWorldTime = 10 * kMillisecondsPerMinute;
}

/// Earlier releases stored the edges in pixels.
void LoadSafeArea(const Preferences& store) {
    const Rect usual = Deref(XNAEmberRunner::_instance).UICameraSettings->GetDefaultSafeArea();
    const auto edge = [&](const std::string& key, float fallback, int screenSize) {
        const float size = ToFloat(screenSize);
        return store.Get(key + "Ratio", store.Get(key, fallback) / size) * size;
    };
    const int width = engine::Screen::width;
    const int height = engine::Screen::height;
    DeviceVPPICalculator::SafeArea =
        Rect::FromEdges(edge("SafeXMin", usual.x, width), edge("SafeYMin", usual.y, height),
                        edge("SafeXMax", usual.xMax(), width), edge("SafeYMax", usual.yMax(), height));
}

/// What all users of the device share.
void LoadDeviceSettings(const Preferences& store) {
    UserManagement::SplitHorizontalFirst = store.Get("SplitscreenHorizontal", false);
    LanguageManager::Instance().SetLanguage(store.Get("Language", Localisation::GetLanguage()));
    _needsLanguageSelect = false;
    SetSetting_Target60FPS(!store.Get("BatterySavingEnabled", false));
    LoadSafeArea(store);
    const bool usual = TextureAtlasDB::DefaultTexturesHigh();
    for (const auto& [key, group] : kTextureGroups) {
        group->Set(store.Get(key, usual));
        if ((*group)() != usual) {
            TextureAtlasDB::UnloadAssets();
        }
    }
}

void PutDeviceSettings(Preferences& store) {
    const LanguageManager& languages = LanguageManager::Instance();
    store.Put("SplitscreenHorizontal", UserManagement::SplitHorizontalFirst);
    if (const GameCulture* culture =
            languages.intialLoadDone ? languages.ActiveCulture() : languages.delayedActiveCulture) {
        store.Put("Language", culture->LegacyId);
    }
    store.Put("BatterySavingEnabled", !_target60FPS);
    const Rect safe = Deref(XNAEmberRunner::_instance).UICameraSettings->GetSafeArea();
    store.Put("SafeXMinRatio", safe.x / ToFloat(engine::Screen::width));
    store.Put("SafeXMaxRatio", safe.xMax() / ToFloat(engine::Screen::width));
    store.Put("SafeYMinRatio", safe.y / ToFloat(engine::Screen::height));
    store.Put("SafeYMaxRatio", safe.yMax() / ToFloat(engine::Screen::height));
    for (const auto& [key, group] : kTextureGroups) {
        store.Put(key, (*group)());
    }
    if (graphics) {
        store.Put("Fullscreen", graphics->IsFullScreen());
        // In full screen these are the size to go back to.
        store.Put("DisplayWidth", engine::WindowMode::windowedSize.X);
        store.Put("DisplayHeight", engine::WindowMode::windowedSize.Y);
    }
}

/// Guests join a window that is open already.
void RestoreWindow(const Preferences& store) {
    using namespace engine;
    const Point size(store.Get("DisplayWidth", WindowMode::windowedSize.X),
                     store.Get("DisplayHeight", WindowMode::windowedSize.Y));
    if (WindowMode::hasDesktop && size != WindowMode::windowedSize) {
        WindowMode::wantedSize = size;
    }
    SetDisplayMode(screenWidth(), screenHeight(), store.Get("Fullscreen", false));
}

void PutDerivedSettings(Preferences& store, GUIInstance& gui) {
    store.Put("AutoPauseMode", autoPause());
    store.Put("UseHorizontalPages", gui.GUIPageIcons->UseHorizontalPages());
    store.Put("Use4PageInventory", gui.GUIPageIcons->UseConsoleStyle);
    store.Put("ControlsType", gui.GUIPageIcons->PageControls);
    store.Put("PrimaryInputTouch", XNAEmberRunner::MobileTouchLocked());
    store.Put("MultiplayerNPCSmoothingRange", multiplayerNPCSmoothingRange);
    store.Put("FrameSkip", !sodhavensFixedTiming);
    store.Put("LightingMode", Lighting::Mode());
    store.Put("LastLaunchedVersion", curRelease);
    store.Put("ThickMouseEdges", ThickMouse());
    store.Put("LockOnPriority", LockOnHelper::UseMode());
    store.Put("ChatOrder", gui.GUIMultiplayerChat->ChatOrder());
    store.Put("AutoSaveFrequency", AutoSaveWorldTime / kMillisecondsPerMinute);
    const auto& profiles = InterfaceStyles_Layout::CustomProfiles;
    const auto active = std::ranges::find(profiles, InterfaceStyles_Layout::Active(),
                                          [](const auto& profile) { return profile.get(); });
    store.Put("ActiveProfile", active == profiles.end() ? 0 : active - profiles.begin());
}

template <class Write>
bool TryWriting(const char* fileName, Write write) {
    try {
        write();
        return true;
    } catch (const std::exception& failure) {
        Log::Error("{} could not be saved: {}", fileName, failure.what());
        return false;
    }
}

} // namespace

void LoadSettings(bool allowLoad) {
    GUIInstance& gui = Deref(GUIInstance::Active);
    Preferences& store = Configuration();
    const bool firstLoad = allowLoad && !std::exchange(LocalUserGameState::Current().StateInitialised, true);
    if (firstLoad) {
        LocalFavoriteData().Load();
        CloudFavoritesData.Load();
    }
    const bool loaded = allowLoad && store.Load();
    TransferAll({store, false}, gui);
    LoadDerivedSettings(store, gui);
    if (IsPrimaryUser()) {
        LoadDeviceSettings(store);
    }
    Deref(InterfaceStyles_Layout::Instance).LoadConfiguration(allowLoad);
    InterfaceStyles_Layout::SetActiveLayout(InterfaceStyles_Layout::CustomProfiles[0].get());
    if (allowLoad) {
        VirtualControlsStyles_Layout::Instance->LoadConfiguration();
        gui.VirtualControllerInputState->LoadConfiguration(store);
        // The first user may have moved buttons that a guest looks for in their usual places.
        const Preferences usual("");
        const bool isOwner = IsPrimaryUser();
        gui.GUIControllerMappings->LoadConfiguration(isOwner ? store : usual, isOwner && loaded);
        gui.GUIKeyboardMappings->LoadConfiguration(store);
    }
    // The first user is set up before the game object exists.
    if (graphics && IsPrimaryUser()) {
        RestoreWindow(store);
    }
    if (firstLoad) {
        AchievementInitializer::Load();
        InGameNotificationsTracker::Initialize();
    }
    if (allowLoad && store.Get("LastLaunchedVersion", curRelease) != curRelease) {
        SaveSettings();
    }
}

bool SaveSettings() {
    // Guests on a split screen share the first user's folder, and change only their own session.
    if (!IsPrimaryUser()) {
        return true;
    }
    GUIInstance& gui = Deref(GUIInstance::Active);
    Preferences& store = Configuration();
    TransferAll({store, true}, gui);
    PutDerivedSettings(store, gui);
    PutDeviceSettings(store);
    bool saved =
        TryWriting("InterfaceProfiles.json", [] { Deref(InterfaceStyles_Layout::Instance).SaveConfiguration(); });
    saved &= TryWriting("VirtualControls.json", [] { VirtualControlsStyles_Layout::Instance->SaveConfiguration(); });
    gui.VirtualControllerInputState->SaveConfiguration(store);
    gui.GUIControllerMappings->SaveConfiguration(store);
    gui.GUIKeyboardMappings->SaveConfiguration(store);
    saved &= store.Save();
    SettingsSavePending() = !saved;
    return saved;
}

void SaveWindowMode() {
    using namespace engine;
    const Preferences& store = Configuration();
    const bool saved = store.Get("Fullscreen", false) == WindowMode::isFullScreen &&
                       store.Get("DisplayWidth", 0) == WindowMode::windowedSize.X &&
                       store.Get("DisplayHeight", 0) == WindowMode::windowedSize.Y;
    if (WindowMode::hasDesktop && LocalUserGameState::Current().StateInitialised && !saved) {
        SaveSettings();
    }
}

void ResetSettings() {
    if (!IsPrimaryUser()) {
        // The file, the touch controls and the edges of the screen are the first user's.
        _configuration() = std::make_shared<Preferences>("");
        LoadSettings(true);
        return;
    }
    GUIInstance& gui = Deref(GUIInstance::Active);
    if (const std::string path = SavePath() + "/config.json"; FileManager::Exists(path)) {
        FileManager::Delete(path);
    }
    LoadSettings(true);
    gui.VirtualControllerInputState->ResetConfiguration();
    gui.GUIInterfaceEdit->RestoreDefaults();
    TextureAtlasDB::UnloadAssets();
    SaveSettings();
}

} // namespace sod::Main
