// What becomes of config.json, and the keys in it that no page has a row for.
#include "app/settings/GuestSettings.h"
#include "app/startup/Startup.h"
#include "content/localization/GameCulture.h"
#include "content/localization/LanguageManager.h"
#include "content/localization/Localisation.h"
#include "engine/Screen.h"
#include "engine/WindowMode.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/services/NetMode.h"
#include "framework/services/Release.h"
#include "game/achievements/AchievementInitializer.h"
#include "game/saves/Preferences.h"
#include "game/state/DeviceSettings.h"
#include "game/state/DisplayMode.h"
#include "game/state/FavoritesFile.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/UserSettings.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/elements/InGameNotificationsTracker.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/settings/SettingTable.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod::Main {
namespace {

// The autosave time is kept in milliseconds and stored in minutes: 600000 is written as 10.
constexpr int kMillisecondsPerMinute = 60'000;

/// By their gamepads, until the game ends. One that has gone is not taken for another.
std::map<std::weak_ptr<const ControllerDevice>, std::shared_ptr<Preferences>, std::owner_less<>> guestSettings;

/// Moves settings between the store and their variables, so that one list serves both loading and saving.
struct Transfer {
    Preferences& store;
    bool saving;

    // The type comes from the variable alone. The fallback takes no part in the deduction, so a
    // plain literal such as "Profile1" can be given for a string. It matters only when loading.
    template <class T>
    void operator()(const std::string& key, T& value, std::type_identity_t<T> fallback) const {
        if (saving) {
            store.Put(key, value);
        } else {
            value = store.Get(key, fallback);
        }
    }
};

/// What no page offers.
void TransferHidden(const Transfer& setting, GUIInstance& gui) {
    // A server has an option for that.
    if (!dedServ) {
        setting("WorldRollbacksToKeep", WorldRollingBackupsCountToKeep, 1);
    }
    setting("TeamNameplateDistance", teamNamePlateDistance, 2000);
    setting("UnlockMusicSwap", VelmoraMusicUnlocked(), VelmoraMusicUnlocked());
    // The variable is its own fallback, so a store without the key leaves the number that this
    // copy already has. The music swap and the maximized window work in the same way.
    setting("ClientUUID", clientUUID, clientUUID);
    setting("ReverseUpDownForArmorSetBonuses", ReversedUpDownArmorSetBonuses(), false);
    setting("DisableIntenseVisualEffects", DisableIntenseVisualEffects(), false);
    setting("WindowMaximized", screenMaximized, screenMaximized);
    setting("DefaultWorldZoomScale", gui.GUIZoom->DefaultWorldZoomScale, gui.GUIZoom->GetDefaultWorldZoomScale());
    setting("TouchControlsProfile", VirtualControlsStyles_Layout::LastUsedProfile, "Profile1");
}

void LoadDerivedSettings(Preferences& store, GUIInstance& gui) {
    // Only the two effects below are read from the store. The other values are set alike on each
    // load, whatever was saved for them.
    gui.GUIPageIcons->UseConsoleStyle = true;
    multiplayerNPCSmoothingRange = 300;
    UseStormEffects() = store.Get("UseStormEffect", true);
    UseHeatDistortion() = store.Get("UseHeatDistortion", true);
    sodhavensFixedTiming = false;
    AutoSaveWorldTime = 10 * kMillisecondsPerMinute;
}

/// Earlier releases stored the edges in pixels.
void LoadSafeArea(const Preferences& store) {
    XNAUICameraSettings& camera = *Deref(XNAEmberRunner::_instance).UICameraSettings;
    const Rect usual = camera.GetDefaultSafeArea();
    const auto edge = [&](const std::string& key, float fallback, int screenSize) {
        const float size = ToFloat(screenSize);
        // The ratio is preferred, and an old value in pixels is first turned into one. A stored 96
        // on a width of 1920 is 0.05 and gives 96 again; a ratio of 0.05 gives 64 on a width of
        // 1280. With neither key the usual edge comes out.
        return store.Get(key + "Ratio", store.Get(key, fallback) / size) * size;
    };
    const int width = engine::Screen::width;
    const int height = engine::Screen::height;
    camera.SetSafeArea(Rect::FromEdges(edge("SafeXMin", usual.x, width), edge("SafeYMin", usual.y, height),
                                       edge("SafeXMax", usual.xMax(), width), edge("SafeYMax", usual.yMax(), height)));
}

/// What all users of the device share.
void LoadDeviceSettings(const Preferences& store) {
    // Without a stored language the one that Localisation reports is set. Either way there is a
    // language afterwards, so the player is not asked for one.
    LanguageManager::Instance().SetLanguage(store.Get("Language", Localisation::GetLanguage()));
    _needsLanguageSelect = false;
    LoadSafeArea(store);
}

void PutDeviceSettings(Preferences& store) {
    const LanguageManager& languages = LanguageManager::Instance();
    // Until the languages have been loaded, the chosen culture waits in delayedActiveCulture. If
    // there is none at all, the stored language is left as it is.
    if (const GameCulture* culture =
            languages.intialLoadDone ? languages.ActiveCulture() : languages.delayedActiveCulture) {
        store.Put("Language", culture->LegacyId);
    }
    const Rect safe = Deref(XNAEmberRunner::_instance).UICameraSettings->GetSafeArea();
    // Stored as shares of the screen, so that the area still fits after the resolution has
    // changed. LoadSafeArea multiplies them by the size it finds.
    store.Put("SafeXMinRatio", safe.x / ToFloat(engine::Screen::width));
    store.Put("SafeXMaxRatio", safe.xMax() / ToFloat(engine::Screen::width));
    store.Put("SafeYMinRatio", safe.y / ToFloat(engine::Screen::height));
    store.Put("SafeYMaxRatio", safe.yMax() / ToFloat(engine::Screen::height));
    // Without a graphics device there is nothing to ask, and the store keeps the window values it
    // had.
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
    // The size is only asked for here, through wantedSize. A store without one falls back to the
    // present size, so then nothing is asked for.
    if (WindowMode::hasDesktop && size != WindowMode::windowedSize) {
        WindowMode::wantedSize = size;
    }
    // The present size is passed because this call is about full screen; the size of the window
    // goes through wantedSize above.
    SetDisplayMode(screenWidth(), screenHeight(), store.Get("Fullscreen", false));
}

void PutDerivedSettings(Preferences& store, GUIInstance& gui) {
    store.Put("UseHorizontalPages", gui.GUIPageIcons->UseHorizontalPages());
    store.Put("Use4PageInventory", gui.GUIPageIcons->UseConsoleStyle);
    store.Put("ControlsType", gui.GUIPageIcons->PageControls);
    store.Put("MultiplayerNPCSmoothingRange", multiplayerNPCSmoothingRange);
    // Stored the other way round: frames may be skipped when the timing is not fixed.
    store.Put("FrameSkip", !sodhavensFixedTiming);
    store.Put("LastLaunchedVersion", curRelease);
    store.Put("ThickMouseEdges", ThickMouse());
    store.Put("ChatOrder", gui.GUIMultiplayerChat->ChatOrder());
    store.Put("AutoSaveFrequency", AutoSaveWorldTime / kMillisecondsPerMinute);
    const auto& profiles = InterfaceStyles_Layout::CustomProfiles;
    // The active profile is known by its address, while the store needs something that outlasts
    // the session, so its place in the list is saved: the third profile gives 2. One that is not
    // in the list gives 0.
    const auto active = std::ranges::find(profiles, InterfaceStyles_Layout::Active(),
                                          [](const auto& profile) { return profile.get(); });
    store.Put("ActiveProfile", active == profiles.end() ? 0 : active - profiles.begin());
}

// Turns an exception into a logged failure, so that one file that cannot be written does not keep
// the next from being tried.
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

// Sets the variables from the current user's store. With allowLoad false, the store is not read
// again and its present contents or the fallbacks are used. The parts that belong to the device,
// the touch screen and the window are left out for guests.
void LoadSettings(bool allowLoad) {
    GUIInstance& gui = Deref(GUIInstance::Active);
    Preferences& store = Configuration();
    // The exchange marks the user as set up and tells whether that had been done before, so
    // favorites and achievements are loaded once for a user. With allowLoad false the mark is not
    // touched, and a later real load still counts as the first.
    const bool firstLoad = allowLoad && !std::exchange(LocalUserGameState::Current().StateInitialised, true);
    if (firstLoad) {
        LocalFavoriteData().Load();
        CloudFavoritesData.Load();
    }
    // Has to come before everything below that reads from the store.
    const bool loaded = allowLoad && store.Load();
    SettingTable::Load(store);
    TransferHidden({store, false}, gui);
    LoadDerivedSettings(store, gui);
    if (IsPrimaryUser()) {
        LoadDeviceSettings(store);
    }
    Deref(InterfaceStyles_Layout::Instance).LoadConfiguration(allowLoad);
    InterfaceStyles_Layout::SetActiveLayout(InterfaceStyles_Layout::CustomProfiles[0].get());
    if (allowLoad) {
        // Only the first user has the touch screen, so a guest's part of it must not move their controls.
        if (IsPrimaryUser()) {
            VirtualControlsStyles_Layout::Instance->LoadConfiguration();
        }
        gui.VirtualControllerInputState->LoadConfiguration(store);
        // The first user may have moved buttons that a guest looks for in their usual places.
        const Preferences usual("");
        const bool isOwner = IsPrimaryUser();
        // Only the first user's mappings are taken from the store, and they count as loaded only
        // if the store was really read. A guest who comes back gets theirs from
        // ResumeGuestSettings.
        gui.GUIControllerMappings->LoadConfiguration(isOwner ? store : usual, isOwner && loaded);
        gui.GUIKeyboardMappings->LoadConfiguration(store);
    }
    // The first user is set up before the game object exists.
    if (graphics && IsPrimaryUser()) {
        RestoreWindow(store);
    }
    if (allowLoad && !loaded && IsPrimaryUser()) {
        // Hosts will know the player by the number that this copy of the game has just been given.
        SettingsSavePending() = true;
    }
    if (firstLoad) {
        AchievementInitializer::Load();
        InGameNotificationsTracker::Initialize();
    }
    // A missing number falls back to the current release and causes no save. After a change of
    // release the first user's settings are written again at once; that save stores the new
    // number, so the next start does not repeat it.
    if (allowLoad && store.Get("LastLaunchedVersion", curRelease) != curRelease) {
        SaveSettings();
    }
}

void ResumeGuestSettings() {
    // A guest whose gamepad has no saved settings keeps the ones they have now.
    const auto known = guestSettings.find(LocalUser::Active->ActiveController);
    if (known != guestSettings.end()) {
        // The map and the user share this one object from here on; it is not a copy.
        _configuration() = known->second;
        SettingTable::Load(*known->second);
        // The mappings are not part of the settings table, so they have to be loaded on their own.
        // The stored ones count as loaded, unlike in LoadSettings, where a guest starts with the
        // usual ones.
        Deref(GUIInstance::Active).GUIControllerMappings->LoadConfiguration(*known->second, true);
    }
}

bool SaveSettings() {
    // Lowered before the work starts, so that a request made while saving is not wiped out at the
    // end.
    SettingsSavePending() = false;
    GUIInstance& gui = Deref(GUIInstance::Active);
    Preferences& store = Configuration();
    // The table and the controller mappings are written for guests too, since these are the two
    // things that ResumeGuestSettings restores.
    SettingTable::Save(store);
    gui.GUIControllerMappings->SaveConfiguration(store);
    // Guests on a split screen share the first user's folder, and change only their own session.
    if (!IsPrimaryUser()) {
        // Saved in memory only, under the guest's gamepad, which is how ResumeGuestSettings finds
        // it again. No file is written, so this cannot fail as a save does.
        guestSettings[LocalUser::Active->ActiveController] = _configuration();
        return true;
    }
    // The same list as in LoadSettings, now run from the variables to the store.
    TransferHidden({store, true}, gui);
    PutDerivedSettings(store, gui);
    PutDeviceSettings(store);
    bool saved =
        TryWriting("InterfaceProfiles.json", [] { Deref(InterfaceStyles_Layout::Instance).SaveConfiguration(); });
    // The &= does not skip its right side, so this file is tried even if the one before failed.
    saved &= TryWriting("VirtualControls.json", [] { VirtualControlsStyles_Layout::Instance->SaveConfiguration(); });
    // This and the keyboard mappings go into the store, so they must be put there before it is
    // saved.
    gui.VirtualControllerInputState->SaveConfiguration(store);
    gui.GUIKeyboardMappings->SaveConfiguration(store);
    // The store is saved first and the earlier results are looked at afterwards. The other way
    // round, a failed profile file would keep config.json from being written.
    return store.Save() && saved;
}

void SaveWindowMode() {
    using namespace engine;
    const Preferences& store = Configuration();
    // A missing size counts as 0, which no open window has, so a store without one is seen as out
    // of date.
    const bool saved = store.Get("Fullscreen", false) == WindowMode::isFullScreen &&
                       store.Get("DisplayWidth", 0) == WindowMode::windowedSize.X &&
                       store.Get("DisplayHeight", 0) == WindowMode::windowedSize.Y;
    // Before the user's first load the variables do not hold their settings yet, and a save would
    // write the wrong values over the file. Nothing is written either when the store already
    // agrees with the window.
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
    // Deleted before the load below, which would otherwise bring the old values back.
    for (const char* name : {"/config.json", "/InterfaceProfiles.json", "/VirtualControls.json"}) {
        if (const std::string path = SavePath() + name; FileManager::Exists(path)) {
            FileManager::Delete(path);
        }
    }
    // With the files gone, the variables get their fallbacks. The resets that follow come after
    // it, so that the load cannot undo them.
    LoadSettings(true);
    gui.VirtualControllerInputState->ResetConfiguration();
    gui.GUIInterfaceEdit->RestoreDefaults();
    TextureAtlasDB::UnloadAssets();
    // Comes last, so that the new files hold the state after all the resets.
    SaveSettings();
}

} // namespace sod::Main
