// The runner's life: creation, the frame, pausing and quitting.
#include "framework/runner/XNAEmberRunner.h"

#include <filesystem>

#include "app/startup/MainGame.h"
#include "content/ids/MenuID.h"
#include "engine/EndSignals.h"
#include "engine/Files.h"
#include "engine/WindowMode.h"
#include "engine/input/Input.h"
#include "framework/content/ThreadContentRequest.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "framework/input/Keyboard.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/platform/keyboard/QelKeyboard.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/NetMode.h"
#include "framework/threading/ThreadManager.h"
#include "game/audio/music/Music.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/WorldFileData.h"
#include "game/net/ServerAutoFinder.h"
#include "game/player/inventory/CursorItem.h"
#include "game/saves/Preferences.h"
#include "game/saves/SavedTogether.h"
#include "game/saves/UnsavedFiles.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/DisplayMode.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"
#include "game/worldgen/pipeline/WorldGenerator.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/transfer/GUISaveSynchronisation.h"
#include "render/effects/ScreenshotTool.h"

namespace sod {
namespace {

using QelPlatform::IsCurrentPlatform;
using UserManagement::LocalUsers;

constexpr int kFrameRate = 60;
/// How long workers that are not saving anything get to notice that the program is ending.
constexpr int kWorkerGraceSeconds = 3;

// The values index CustomProfiles in ChooseInterfaceProfile, so their order has to match that
// table.
enum InterfaceProfile { FullScreen, SplitScreen, Touch };

// On Switch the dock alone decides. On mobile a keyboard, an active controller or the controller
// lock each rule touch out, and other platforms never want it. Except on Switch, the active
// interface is dereferenced before the platform is looked at, so one must be set.
bool WantsTouchProfile() {
    if (IsCurrentPlatform(QelPlatformType::Switch)) {
        return !QelPlatform::Switch::Docked();
    }
    const GUIInstance& gui = *GUIInstance::Active;
    return IsCurrentPlatform(QelPlatformType::Mobile) && !gui.GUIKeyboardMappings->KeyboardEnabled() &&
           !gui.GUIVirtualInputController->ControllerActive && !XNAEmberRunner::ControllerModeLocked();
}

/// Settings are stored when their page is closed, which the game may not live to see.
void SaveOpenSettings() {
    // There may be no interface yet, or none any more, when the program is told to quit.
    if (GUIInstance::Active != nullptr && GUIInstance::Active->GUISettings->Visible()) {
        Main::SaveSettings();
    }
}

/// Whether nothing goes on until the player is back: nobody else plays, and nothing is loading or on its way.
bool IsOnHold() {
    return Main::instance && !Main::instance->IsActive && Main::netMode == Main::kSinglePlayer &&
           !ThreadManager::IsAnyUserThreadRunning() && !GUISaveSynchronisation::Enabled;
}

/// No server opens the world that is played, made or saved here, or that a notice may yet have written.
void KeepWorldOpen() {
    bool isInUse = ThreadManager::IsAnyUserThreadRunning() || UnsavedFiles::Any();
    // Menu state is read for one user at a time. A single user outside the menu, or on one of
    // these two pages, is enough to keep the world.
    Main::ForEachLocalUser([&isInUse] {
        isInUse |=
            !Main::gameMenu() || Main::menuMode() == MenuID::Status || Main::menuMode() == MenuID::LoadFailedWithBackup;
    });
    std::vector<std::string> paths;
    // A client plays a world that belongs to the host, so it has no file of its own to keep.
    if (isInUse && Main::netMode != Main::kClientOnly && Main::ActiveWorldFileData) {
        paths.push_back(Main::ActiveWorldFileData->Path);
    }
    std::erase(paths, "");
    // Called with an empty list as well, so that a world no longer in use drops out of what is
    // kept.
    OpenSaves::KeepOnly(paths);
}

void DisconnectNetwork() {
    // Set ahead of the signal, so that whoever responds to it finds the flag already up. The
    // dedicated server's loop ends on this flag too.
    Netplay::Disconnect = true;
    Netplay::SignalDisconnect();
}

} // namespace

// Builds the runner in an order that later steps rely on: the cameras must exist before
// ApplyCameras, and users and controllers are set up before the game. The instance is published
// early, so code called from here can reach a runner whose game is still null. An empty factory
// yields MainGame. The game is only awakened here; EmberStart waits for OnStart.
XNAEmberRunner::XNAEmberRunner(const GameFactory& createGame) {
    QelPlatform::Setup();
    LayoutDefinition::LoadReleaseLayout();
    engine::Application::targetFrameRate = kFrameRate;
    _instance = this;
    WorldCameraSettings = SceneWorldCameraSettings = std::make_shared<XNAWorldCameraSettings>();
    UICameraSettings = SceneUICameraSettings = std::make_shared<XNAUICameraSettings>();
    UserManagement::SetupPrimary();
    SavedTogether::FinishInterrupted();
    engine::Application::keepScreenAwake = true;
    ApplyCameras();
    ControllerDeviceManager::Create();
    _game = createGame ? createGame() : std::make_unique<MainGame>();
    _game->EmberAwake();
}

XNAEmberRunner::~XNAEmberRunner() {
    _game.reset();
    ControllerDeviceManager::Destroy();
    UserManagement::Clear();
    // Cleared last, so that the game can still reach the runner while it is being destroyed.
    _instance = nullptr;
}

void XNAEmberRunner::OnStart() {
    // With a mouse attached, waiting for it to move would spend the player's first click on switching modes.
    if (engine::Input::mousePresent) {
        SetMobileKeyboardLocked(true);
    }
    _game->EmberStart();
}

void XNAEmberRunner::OnFrame(float secondsSinceLastFrame) {
    ThreadManager::Update();
    ExecuteFrame(secondsSinceLastFrame);
    // This and the next step are judged after the frame, so they see what it changed, such as a
    // world just left.
    engine::WindowMode::canRest = IsOnHold();
    KeepWorldOpen();
}

void XNAEmberRunner::ExecuteFrame(float timeDelta) {
    // The dedicated server does not come through here and counts its frames itself.
    _frame++;
    KeyboardInput::Update();
    Keyboard::Update();
    ThreadContentRequest::UpdatingLoading();
    Deref(ControllerDeviceManager::Instance()).UpdateConnectedControllers(timeDelta, false);
    UserManagement::LookForNewUsers();

    Main::ForEachLocalUser([&](int position) {
        ApplyCameras();
        UpdateUserInput(position, timeDelta);
    });
    // Cleared after the input loop, so that all users see it set in the first frame, not just the
    // first one.
    firstUpdate = false;

    QelPlatform::Update(timeDelta);
    LocalUser::UnloadState();
    // Runs once for all users, between reading everybody's input and drawing everybody's view. It
    // may play several ticks or none.
    _game->EmberUpdate(timeDelta);

    Main::ForEachLocalUser([&] {
        ApplyCameras();
        if (!GUIInstance::Active->GUIInterfaceEdit->Enabled) {
            ChooseInterfaceProfile();
        }
        // The native size depends on the camera just applied. Comparing it with the size the
        // resolution was chosen for catches a resized view without loading the resolution in every
        // frame.
        if (UICameraSettings->ResolutionChosenFor !=
            Point(UICameraSettings->NativeWidth(), UICameraSettings->NativeHeight())) {
            InterfaceStyles_Layout::LoadUIResolution();
        }
        _game->EmberDraw();
    });
    // Stored after the loop, because each user's ChooseInterfaceProfile has to compare with the
    // previous frame. Inside the loop, the first user would hide the change from the others. The
    // orientation flag is likewise cleared only once everyone has been drawn.
    lastFrameSplitHorizontal = UserManagement::SplitHorizontalFirst;
    SplitscreenOrientationChanged = false;
    lastSplitPlayerCount = LocalUsers.Count();
}

void XNAEmberRunner::ApplyCameras() {
    WorldCameraSettings->ApplyCamera();
    UICameraSettings->ApplyCamera();
}

void XNAEmberRunner::ChooseInterfaceProfile() {
    const bool split = LocalUsers.Count() > 1;
    // More than one user means split screen, even where touch would otherwise be wanted.
    const InterfaceProfile wanted = split ? SplitScreen : (WantsTouchProfile() ? Touch : FullScreen);
    InterfaceProfile_Layout& profile = *InterfaceStyles_Layout::CustomProfiles[wanted];
    if (InterfaceStyles_Layout::Active() != &profile) {
        InterfaceStyles_Layout::SetActiveLayout(profile);
    } else if (split && (UserManagement::SplitHorizontalFirst != lastFrameSplitHorizontal ||
                         LocalUsers.Count() != lastSplitPlayerCount)) {
        profile.InvalidateMinResolution();
        InterfaceStyles_Layout::LoadUIResolution();
        SplitscreenOrientationChanged = true;
    }
}

// Takes the lowest free number from 1 up, so gaps are filled: with the folder "shots" and the
// start "a", if a_1 and a_3 exist, the result is "shots/a_2.png". The folder is made if need be.
// The name is not reserved, so a second call before the file is written returns it again.
std::string XNAEmberRunner::GetNextScreenshotFilename() {
    const ScreenshotSetup& screenshot = Deref(Deref(ScreenshotTool::Instance).ActiveScreenshot);
    std::string folder = screenshot.OutputPath;
    std::ranges::replace(folder, '\\', '/');
    if (!folder.ends_with('/')) {
        folder += '/';
    }
    std::filesystem::create_directories(folder);
    for (int number = 1;; number++) {
        std::string name = fmt::format("{}{}_{}.png", folder, screenshot.OutputFileStart, number);
        if (!engine::Files::Exists(name)) {
            return name;
        }
    }
}

void XNAEmberRunner::OnLowMemory() {
    TextureAtlasDB::UnloadAssets();
    // Carries the unloading out at once, where it would otherwise wait for the same call in the
    // next EmberUpdate.
    TextureAtlasDB::ActionPendingUnloadAssets(false);
}

void XNAEmberRunner::OnFocus(bool focused) {
    if (focused) {
        QelKeyboard_Touch::AppFocusGained();
    }
}

void XNAEmberRunner::OnPause(bool paused) {
    // A change that comes before loading is complete is dropped, and IsActive stays as it was.
    if (!_game || !Main::_isAsyncLoadComplete) {
        return;
    }
    // Stores the new state and goes on only if it differs. A second pause in a row finds IsActive
    // already false and returns, so nothing is saved or put away twice.
    if (std::exchange(_game->IsActive, !paused) == !paused) {
        return;
    }
    Main::ForEachLocalUser([&](int position) {
        // Audio is shared by all users, so it is updated once, on pausing and on resuming alike.
        if (position == 0) {
            Main::UpdateAudio();
        }
        if (paused) {
            SaveOpenSettings();
        }
        // The button may be let go over another window, which would throw to the ground what it held, unseen.
        if (paused && !Main::gameMenu()) {
            PutCursorItemAway(Main::LocalPlayer());
        }
        if (const auto& playerFile = LocalUserGameState::Current().ActivePlayerFileData; paused && playerFile) {
            playerFile->OnLostFocus();
        }
    });
}

// False means not yet, and each call starts again from the top. With a player in a world, the
// first call begins SaveAndQuit. Later ones return false while a user's worker runs or the primary
// user is outside the menu. Only a call that passes every stage stores settings and window mode
// and returns true.
bool XNAEmberRunner::PrepareToQuit() {
    WorldGenerator::TerminateWorldGen = true;
    // A world that is loading or saving gets to finish first. Frames go on meanwhile, as the workers rely on them.
    if (ThreadManager::IsAnyUserThreadRunning()) {
        return false;
    }
    // The primary user takes the others along.
    if (LocalUser& user = *UserManagement::PrimaryPlayer; !user.GameState->gameMenu) {
        Main::RunAs(user, WorldGen::SaveAndQuit);
        return false;
    }
    if (Main::menuMode() == MenuID::Error) {
        if (!engine::isUnattended) {
            // The player has yet to read that something was not saved.
            return false;
        }
        // With nobody there to read the notice, the files get one more try and quitting goes on.
        UnsavedFiles::WriteAgain();
    }
    SaveOpenSettings();
    Main::SaveWindowMode();
    return true;
}

// Asks everything to stop before waiting for anything, so that all of it winds down during the
// same wait.
void XNAEmberRunner::OnQuit() {
    WorldGenerator::TerminateWorldGen = true;
    if (Netplay::IsServerRunning) {
        Netplay::StopServer();
    }
    Netplay::DisconnectClientTransport();
    ThreadManager::TerminateAll();
    ServerAutoFinder::StopSearching();
    GUISaveSynchronisation::Close();
    Netplay::StopBroadCasting();
    DisconnectNetwork();
    // No save is ever cut short, however long it takes.
    while (!ThreadManager::WaitForAll(kWorkerGraceSeconds) && ThreadManager::IsAnyUserThreadRunning()) {
        Log::Message("Waiting for a save to finish.");
    }
}

void XNAEmberRunner::OnDisable() {
    DisconnectNetwork();
}

} // namespace sod
