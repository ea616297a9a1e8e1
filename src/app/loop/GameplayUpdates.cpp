/*
 * Runs one tick of the game and the queue of actions meant for the main thread. Update calls
 * DoUpdate unless a draw or update is already under way, and then empties the queue and looks for
 * a request to quit. DoUpdate does the bookkeeping and prepares the users, then takes either the
 * short path of a dedicated server or the client path through UpdateUser and UpdateSurroundings,
 * and updates the world last. Stages that return false end the tick there, so their order decides
 * what keeps moving in menus, in pauses and in the background. Per-user code relies on that user's
 * state being loaded, while animations shared by all views are advanced for the primary user only.
 */
#include "game/state/GameplayUpdates.h"

#include "app/loop/Animations.h"
#include "app/loop/Guarded.h"
#include "app/loop/InWorldUpdate.h"
#include "app/loop/NetworkSync.h"
#include "app/loop/Pause.h"
#include "app/loop/Quality.h"
#include "app/settings/RecentServers.h"
#include "app/startup/Startup.h"
#include "base/core/Clock.h"
#include "base/core/SharedValue.h"
#include "base/core/SparseWarnings.h"
#include "base/random/FastRandom.h"
#include "content/assets/AssetRepository.h"
#include "content/ids/Limits.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/PerUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/Game.h"
#include "framework/runner/GameTime.h"
#include "framework/services/NetMode.h"
#include "game/audio/music/Music.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatMonitor.h"
#include "game/chat/EmoteBubble.h"
#include "game/cinematics/CinematicManager.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/GolfState.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/events/BirthdayParty.h"
#include "game/events/Invasions.h"
#include "game/events/LanternNight.h"
#include "game/events/MoonlordDeathDrama.h"
#include "game/events/Sandstorm.h"
#include "game/events/ScreenDarkness.h"
#include "game/items/LucyAxeMessage.h"
#include "game/particles/Rain.h"
#include "game/saves/Preferences.h"
#include "game/saves/world/WorldEntry.h"
#include "game/sky/AmbienceServer.h"
#include "game/sky/BackgroundChangeFlashInfo.h"
#include "game/sky/Cloud.h"
#include "game/sky/SceneRequests.h"
#include "game/sky/Star.h"
#include "game/state/Backgrounds.h"
#include "game/state/CaptureManager.h"
#include "game/state/FrameState.h"
#include "game/state/FrameTimers.h"
#include "game/state/GameEvents.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/TutorialLevel.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/time/Surroundings.h"
#include "game/time/WindAndClouds.h"
#include "game/time/WorldClock.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/wiring/Animation.h"
#include "interface/elements/InGameNotificationsTracker.h"
#include "interface/elements/UserInterface.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/overlays/BigProgressBarSystem.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/TextInput.h"
#include "render/effects/FilterManager.h"
#include "render/effects/OverlayManager.h"
#include "render/scene/SceneState.h"
#include "render/sky/DistantScenery.h"
#include "render/sky/PartySky.h"
#include "render/sky/SkyManager.h"
#include "render/tiles/LiquidRenderer.h"

namespace sod::Main {
namespace {

constexpr float kSecondsPerHour = 3600;
// An hour at 60 ticks a second: 60 * 3600.
constexpr double kTicksPerHour = 216000;

// Guards the queue itself, not the running of an action, so that other threads can add to it at
// any time.
std::mutex _mainThreadActionsLock;
std::deque<std::function<void()>> _mainThreadActions;

void CountActivePlayers() {
    // One past the last active slot, which is not the same as the count: with slots 0 and 3
    // active, the count is 2 and the end is 4. It is kept local until the loop is done, so readers
    // of the shared value never meet a half-finished one.
    int end = 0;
    activePlayerCount = 0;
    for (int slot = 0; slot < maxPlayers; slot++) {
        if (player[slot].active) {
            activePlayerCount++;
            end = slot + 1;
        }
    }
    WriteShared(maxActivePlayers, end);
}

// A logic host is ready at once. Anyone else falls back to AwaitingData on returning to the menus,
// and leaves ProcessingData only when ReadyNextImage has nothing more to do. That is asked once a
// tick, so the loading is spread over ticks while the menu stays up.
void UpdateWorldPreparationState() {
    if (LogicHost()) {
        _worldPreparationState = WorldPreparationState::Ready;
    } else if (_worldPreparationState == WorldPreparationState::Ready && gameMenu()) {
        _worldPreparationState = WorldPreparationState::AwaitingData;
    } else if (_worldPreparationState == WorldPreparationState::ProcessingData &&
               !SceneRequests::ReadyNextImage(LocalPlayer().Center().ToTileCoordinates())) {
        _worldPreparationState = WorldPreparationState::Ready;
        gameMenu() = false;
        FixUIScale();
        ChatHelper::ShowCachedMessages();
        ChatHelper::ClearDelayedMessagesCache();
    }
}

void AdvanceDelayedProcesses() {
    // Runs backwards, so that removing an entry does not shift those still to be visited. Entries
    // appended by a process lie behind the index and wait for the next tick.
    for (int index = DelayedProcesses.Count() - 1; index >= 0; index--) {
        // A process may add others, which moves the list.
        std::function<bool()> process = std::move(DelayedProcesses[index]);
        bool goesOn = false;
        // Runs on every way out. A process that throws leaves goesOn false and is therefore
        // removed, instead of staying behind as an emptied function. The index must still name the
        // same entry, so a process may append to the list but not remove from it.
        const ScopeGuard putBack([&] {
            if (goesOn) {
                DelayedProcesses[index] = std::move(process);
            } else {
                DelayedProcesses.RemoveAt(index);
            }
        });
        goesOn = process();
    }
}

void MouseOversTryToClear() {
    // The request is withdrawn before the clearing, so each request clears once.
    if (std::exchange(_MouseOversCanClear(), false)) {
        MouseOversClear();
    }
}

/// False when the user has left the game. Guests play only while the primary user is in a world.
bool PrepareUser(LocalUser& user, bool mustLeave) {
    LocalUserGameState& state = LocalUserGameState::Current();
    // Tried again in each tick until the state counts as initialised, since the user's files may
    // not be readable at first.
    if (!state.StateInitialised && UserFilesReadable()) {
        LoadSettings(true);
        OpenRecent();
    }
    // Counts down only while the right button is up and was up before, so a held button keeps the
    // block in place.
    if (state.BlockInteractionWithProjectiles > 0 && !mouseRight() && mouseRightRelease()) {
        state.BlockInteractionWithProjectiles--;
    }
    // Leaving takes several ticks. A user in a world is first saved and sent to the menus, and
    // then stays while the status menu is shown; only after that is the user removed.
    if (mustLeave && !gameMenu()) {
        WorldGen::SaveAndQuit();
    } else if (mustLeave && menuMode() != MenuModes::Status) {
        UserManagement::LocalUserQuit(user);
        return false;
    }
    // The delayed processes run under interface zoom, and the unscaled zoom is restored after
    // them.
    PlayerInput::SetZoom_UI();
    AdvanceDelayedProcesses();
    (gameMenu() && menuMode() == MenuModes::InterfaceState ? InGameUI : MenuUI).SetState(nullptr);
    CurrentInputTextTakerOverride = nullptr;
    PlayerInput::SetZoom_Unscaled();
    MouseOversTryToClear();
    PlayerInput::ResetInputsOnActiveStateChange();
    return true;
}

void PrepareUsers() {
    // Read before the loop loads any other user's state, because gameMenu answers for the user
    // whose state is loaded.
    const bool primaryInMenus = gameMenu();
    // Unloads the last user's state even if preparing one of them throws.
    const ScopeGuard restore(LocalUser::UnloadState);
    auto& users = UserManagement::LocalUsers;
    for (int index = 0; index < users.Count(); index++) {
        // A copy of the pointer, which keeps the user alive even when PrepareUser takes it out of
        // the list.
        const std::shared_ptr<LocalUser> user = users[index];
        user->LoadState();
        // The index steps back only if the user is really gone. When the one at 1 is removed, the
        // next slides into 1 and would otherwise be skipped.
        if (!PrepareUser(*user, index > 0 && primaryInMenus) && !users.Contains(user)) {
            index--;
        }
    }
}

void ResetLogoAfterSpecialSeeds() {
    if (!gameMenu()) {
        WriteShared(WorldGen::tenthAnniversaryWorldGen, false);
    }
    // With either seed flag set, the reset waits until a world is entered. With neither set, it
    // happens in the menus, and only for a logo that still turns too fast: a speed of 1200 or
    // -1200 is reset, 900 is left to run on.
    const bool spinning = ReadShared(WorldGen::drunkWorldGen) || ReadShared(WorldGen::remixWorldGen);
    if (spinning ? !gameMenu() : gameMenu() && Abs(logoRotationSpeed) > 1000) {
        WriteShared(WorldGen::drunkWorldGen, false);
        WriteShared(WorldGen::remixWorldGen, false);
        logoRotation = 0;
        logoRotationSpeed = 0;
        logoScale = 1;
    }
}

void UpdateUIStates() {
    PlayerInput::SetZoom_UI();
    BigBossProgressBar().Update();
    PlayerInput::SetZoom_Unscaled();
}

/// What goes on even while the window is in the background.
void UpdatePresentation(const GameTime& gameTime) {
    TryPlayingCreditsRoll();
    UpdateUIStates();
    Filters::Scene->Update(gameTime);
    Overlays::Scene->Update(gameTime);
    LiquidRenderer::Instance->Update(gameTime);
    AnimateView();
    // Sound and scenery are common to all views, so they advance once a tick and not once per
    // user.
    if (IsPrimaryUser()) {
        UpdateAudio();
        Animation::UpdateAll();
        AnimateScenery();
    }
    InGameNotificationsTracker::Update();
    ItemSlot::UpdateInterface();
    if (teamCooldown() > 0) {
        teamCooldown()--;
    }
    DoUpdate_AnimateBackgrounds();
    ApplyQualityBudgets();
    ResetLogoAfterSpecialSeeds();
    UpdateOldNPCShop();
}

void PauseInBackground() {
    IsMouseVisible = true;
    if (myPlayer() >= 0) {
        // Together with the two release flags below, this keeps the click that brings the window
        // back from being used in the game. The flags become true again only when a drawn frame
        // finds the buttons up.
        LocalPlayer().delayUseItem = true;
    }
    mouseLeftRelease() = false;
    mouseRightRelease() = false;
    if (gameMenu()) {
        UpdateMenu();
    }
    gamePaused = true;
}

/// All who share the screen see the same frames of these, which would run faster with every user who counted them.
void AdvanceSharedAnimations() {
    // Behind the menus, a worker may be clearing them for the next world.
    if (!gamePaused && !gameMenu()) {
        EmoteBubble::UpdateAll();
    }
    DoUpdate_AnimateTileGlows();
    DoUpdate_AnimateDiscoRGB();
    DoUpdate_AnimateWalls();
    AnimateTiles();
    DoUpdate_AnimateItemIcons();
    // Wraps to 0 on reaching the hour, so the counter stays below 216000.
    if (++timeForVisualEffects >= kTicksPerHour) {
        timeForVisualEffects = 0;
    }
}

/// Each view has a sky of its own, in which it sees what the world's events let fall or rise.
void ShowEventsInSky() {
    struct EventSky {
        std::string_view name;
        bool isOn;
    };
    // Remembers for each user which skies are on. Its entries are matched to the list below by
    // position, so a sky added there needs a larger array here.
    static PerUser<std::array<bool, 3>> shown;
    const EventSky skies[] = {
        {"Slime", slimeRain}, {"Party", BirthdayParty::PartyIsUp()}, {"Lantern", LanternNight::LanternsUp()}};
    bool* wasOn = shown.Mine().data();
    for (const EventSky& sky : skies) {
        // The menus count as "off", so entering them takes an event's sky away and returning to
        // the world shows it again.
        const bool isOn = sky.isOn && !gameMenu();
        // Asks for a sky only when its state changes: slime rain that lasts a thousand ticks leads
        // to one request at its start and one at its end.
        if (std::exchange(*wasOn++, isOn) != isOn) {
            SceneRequests::ShowSky(sky.name, isOn);
        }
    }
}

void UpdateEffectsAndInput(const GameTime& gameTime) {
    IsMouseVisible = false;
    ShowEventsInSky();
    SkyManager::Instance->Update(gameTime);
    if (IsPrimaryUser()) {
        AdvanceSharedAnimations();
    }
    ScreenObstruction::Update();
    ScreenDarkness::Update();
    MoonlordDeathDrama::Update();
    DoUpdate_AnimateCursorColors();
    DoUpdate_AnimateVisualPlayerAura();
    DoUpdate_AnimateWaterfalls();
    DoUpdate_F10_ToggleFPS();
    DoUpdate_AltEnter_ToggleFullscreen();
    DoUpdate_HandleInput();
}

/// False when the tick ends here.
bool UpdateUser(const GameTime& gameTime) {
    UpdatePresentation(gameTime);
    hasFocus = instance->IsActive;
    // Only single player stops when the window loses focus. In multiplayer the others play on, so
    // the tick must too.
    if (!hasFocus && netMode == kSinglePlayer) {
        PauseInBackground();
        return false;
    }
    UpdateEffectsAndInput(gameTime);
    if (gameMenu()) {
        UpdateMenu();
        Rain::UpdateRain();
        // For the primary user the tick ends in the menus. For a guest it may go on, so that a
        // guest's menu does not stop the world for the rest.
        if (LogicClient()) {
            return !IsPrimaryUser();
        }
        gamePaused = false;
    }
    // A host ignores the switch set by ToggleGameplayUpdates, because its guests depend on its
    // world moving on.
    if (!CanUpdateGameplay && !NetHost()) {
        return false;
    }
    CheckInvasionProgressDisplay();
    return true;
}

void UpdateShimmerStars() {
    Star::UpdateStars();
    // The star is drawn before the dice, so both random numbers are used up in every call. With
    // one chance in 90, a star is picked to fall about every 1.5 seconds at 60 ticks a second, but
    // one already hidden or falling is left alone. Hidden stars are respawned in that same tick
    // only.
    Star& chosen = star[rand().Next(numStars)];
    if (rand().Next(90) != 0) {
        return;
    }
    if (!chosen.hidden && !chosen.falling) {
        chosen.Fall();
    }
    for (int index = 0; index < numStars; index++) {
        if (star[index].hidden) {
            Star::SpawnStars(index);
        }
    }
}

bool IsSkyInView() {
    // Compares in pixels, with a margin of 16 below the surface line.
    return ToDouble(screenPosition().Y) < worldSurface * kTileSize + 16;
}

void UpdateStarsAndClouds() {
    if (IsSkyInView() && LogicClient()) {
        Star::UpdateStars();
        Cloud::UpdateClouds();
    } else if (shimmerAlpha > 0) {
        UpdateShimmerStars();
    }
}

void UpdateFallingWeather() {
    // The sky is shared, and follows the last view that shows it.
    LocalUser* watcher = nullptr;
    ForEachLocalUser([&watcher] {
        if (LogicClient()) {
            // An exception from the snow is turned into a warning, so the dust and the other views
            // still get their update.
            Guarded(snowing, [](const std::exception& failure) {
                static SparseWarnings failures;
                failures.Add(fmt::format("Snow stopped falling in this tick: {}", failure.what()));
            });
            Sandstorm::EmitDust();
        }
        // The first user is the fallback, and each later one who sees the sky takes over. If only
        // the second of three is at the surface, the second is chosen; if all are in caves, it is
        // the first.
        if (watcher == nullptr || IsSkyInView()) {
            watcher = LocalUser::Active;
        }
    });
    // Stays null when there is no local user at all.
    if (watcher != nullptr) {
        RunAs(*watcher, UpdateStarsAndClouds);
    }
}

void JudgeWeather() {
    UpdateWindyDayState();
    if (NetHost()) {
        cloudAlpha = maxRaining;
    }
}

void SendSkyCreatures() {
    if (AmbienceServer && LogicHost() && !gameMenu()) {
        AmbienceServer->Update();
    }
}

void MoveWindAndClouds() {
    if (LogicHost()) {
        updateCloudLayer();
    }
    // Weather keeps pace with the clock: a dayRate of 60 runs sixty steps in this tick, and 0 runs
    // none, so the weather stands still along with the time.
    for (int step = 0; step < dayRate; step++) {
        UpdateWeather(step);
    }
}

/// False when the game is paused.
bool UpdateSurroundings() {
    JudgeWeather();
    const bool windowActive = instance->IsActive;
    if (NetClient()) {
        TrySyncingMyPlayer();
    }
    if (TutorialLevel::Instance().Enabled) {
        TutorialLevel::Instance().Update();
    }
    // The weather is judged before this test and so goes on during a pause, while all that follows
    // stops. A client still has to handle its network traffic and chat here, as the connection
    // does not pause.
    if (CanPauseGame()) {
        DoUpdate_WhilePaused();
        gamePaused = true;
        if (NetClient()) {
            UpdateClient();
            chatMonitor.Update();
        }
        return false;
    }
    gamePaused = false;
    OnTickForInternalCodeOnly.Raise();
    SendSkyCreatures();
    WorldGen::BackgroundsCache.UpdateFlashValues();
    ForEachLocalUser([windowActive] {
        LocalGolfState().Update();
        // Without focus only a pure network client keeps its rain moving.
        if (windowActive || NetClientOnly()) {
            Rain::UpdateRain();
            if (cloudAlpha > 0) {
                Rain::MakeRain();
            }
        }
    });
    MoveWindAndClouds();
    // Advances only in ticks that get past the pause, so whatever is derived from the seed holds
    // still while the game is paused.
    UnpausedUpdateSeed = Utils::RandomNextSeed(UnpausedUpdateSeed);
    Ambience();
    UpdateFallingWeather();
    return true;
}

/// What a dedicated server does without, but for its weather. False when the world is not to be updated.
bool UpdateClientStages(const GameTime& gameTime) {
    AdaptQuality();
    uCount++;
    drawSkip = false;
    bool goesOn = true;
    // goesOn stands on the left, so once one user has ended the tick, those after are not updated
    // in it.
    ForEachLocalUser([&] { goesOn = goesOn && UpdateUser(gameTime); });
    return goesOn && UpdateSurroundings();
}

/// Nobody sees these on a dedicated server, but there too they have to come to an end.
void EndUnseenEffects() {
    Animation::UpdateAll();
    EmoteBubble::UpdateAll();
    MoonlordDeathDrama::Update();
}

/// Only its guests see the weather of a dedicated server, but it is made there, as by any host.
void UpdateUnseenWeather() {
    AnimateOvercast();
    JudgeWeather();
    SendSkyCreatures();
    MoveWindAndClouds();
}

void DoUpdate(const GameTime& gameTime) {
    gameTimeCache = gameTime;
    // During the splash only sound and the global time advance, and the time is taken from the
    // total instead of being added up.
    if (showSplash && !dedServ) {
        UpdateAudio();
        GlobalTimeWrappedHourly = std::fmod(ToFloat(gameTime.TotalGameTime.TotalSeconds()), kSecondsPerHour);
        return;
    }
    PartySky::MultipleSkyWorkaroundFix = true;
    LocalPlayer().cursorItemIconReversed = false;
    if (!GlobalTimerPaused) {
        // Adds one tick and wraps at an hour: 3599.99 becomes about 0.007.
        GlobalTimeWrappedHourly = std::fmod(GlobalTimeWrappedHourly + 1.0f / 60, kSecondsPerHour);
    }
    UpdateCreativeGameModeOverride();
    UpdateWorldPreparationState();
    PrepareUsers();

    if (!dedServ) {
        OnTickForThirdPartySoftwareOnly.Raise();
    }
    // A change of mode can be requested at any moment but takes effect only here, so the stages
    // below all work with one mode.
    if (std::exchange(_hasPendingNetmodeChange, false)) {
        netMode = _targetNetMode;
    }
    // The world holds still while a picture is being captured.
    if (!dedServ && CaptureManager::Instance().IsCapturing()) {
        return;
    }

    ForEachLocalUser([] {
        if (const auto& file = LocalUserGameState::Current().ActivePlayerFileData) {
            file->UpdatePlayTimer();
        }
    });
    gameInactive = !instance->IsActive;
    // Started ahead of autosave and the client stages, so the time handed to DoUpdateInWorld
    // includes them.
    const Stopwatch worldUpdateTimer = Stopwatch::StartNew();
    if (!WorldGen::gen) {
        WorldGen::destroyObject = false;
    }
    if (gameMenu()) {
        mapFullscreen() = false;
    }
    if (dedServ) {
        ReportServerFrameRate();
        EndUnseenEffects();
    }
    // Comes before the stages that can end the tick, so a paused game still reaches it.
    ForEachLocalUser(DoUpdate_AutoSave);
    if (dedServ) {
        UpdateUnseenWeather();
    } else if (!UpdateClientStages(gameTime)) {
        return;
    }

    PortalHelper::UpdatePortalPoints();
    LucyAxeMessage::UpdateMessageCooldowns();
    if (ShouldUpdateEntities()) {
        DoUpdateInWorld(worldUpdateTimer);
    }
}

// Removes one action under the lock and returns it to be run outside, so an action may itself
// queue others without a deadlock. An empty function means that the queue is empty, which is why
// an empty one must not be queued.
std::function<void()> TakeMainThreadAction() {
    const std::lock_guard lock(_mainThreadActionsLock);
    if (_mainThreadActions.empty()) {
        return nullptr;
    }
    std::function<void()> first = std::move(_mainThreadActions.front());
    _mainThreadActions.pop_front();
    return first;
}

} // namespace

void Update(const GameTime& gameTime) {
    CountActivePlayers();
    RaiseEnginePreloadOnce();
    if (!_isDrawingOrUpdating) {
        const ScopedValue updating(_isDrawingOrUpdating, true);
        player.ReleaseParked();
        npc.ReleaseParked();
        DoUpdate(gameTime);
        CinematicManager::Instance().Update(gameTime);
    }
    // Runs even when the update was skipped as nested, and before the test for quitting, so
    // actions already waiting are carried out first.
    ConsumeAllMainThreadActions();
    if (GameAskedToQuit) {
        QuitGame();
    }
}

void QueueMainThreadAction(std::function<void()> action) {
    const std::lock_guard lock(_mainThreadActionsLock);
    _mainThreadActions.push_back(std::move(action));
}

void ConsumeAllMainThreadActions() {
    // Goes on until the queue is empty, including what the actions add on their way. One that
    // queues itself again each time would keep this loop from ending.
    while (const std::function<void()> action = TakeMainThreadAction()) {
        action();
    }
}

void ToggleGameplayUpdates(bool state) {
    CanUpdateGameplay = state;
}

void TrySetPreparationState(WorldPreparationState state) {
    // Other states are ignored, since UpdateWorldPreparationState alone decides on those.
    if (state == WorldPreparationState::ProcessingData) {
        _worldPreparationState = state;
    }
}

void FixUIScale() {
    SetUIScale(UIScaleWanted);
}

void UpdateSettingUnlocks() {
    // The exchange stands last, so the unlock is set only when the other conditions hold. Settings
    // are saved the first time and not again once it was already set.
    if (!NetHost() && !dedServ && hardMode && !std::exchange(SettingsUnlock_WorldEvil(), true)) {
        SaveSettings();
    }
}

void QuitGame() {
    SaveSettings();
    // The repository may not exist yet if the game quits early.
    if (Assets) {
        Assets->TransferCompletedAssets();
    }
    Deref(instance).Exit();
}

} // namespace sod::Main
