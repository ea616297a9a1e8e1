/*
 * Gives a person who shares the screen their own managers, game state, files and cameras, and
 * makes that set the current one. Other code reaches these through static pointers, so LoadState
 * switches users by pointing the statics at another user's objects. Values that lie in plain
 * variables are copied out and in instead, by way of Swapped and swappedOut. The constructor
 * builds the objects and, for a user other than the first, loads them right away; UnloadState goes
 * back to the first user. The destructor clears the statics that still point at what it is about
 * to free.
 */
#include "framework/platform/users/LocalUser.h"

#include "engine/graphics/Camera.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/SceneCameras.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/platform/users/LocalUserXNAState.h"
#include "framework/platform/users/PerUser.h"
#include "framework/platform/users/PersistentUserData.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/items/chests/ChestUI.h"
#include "game/saves/Preferences.h"
#include "game/state/AudioState.h"
#include "game/state/Backgrounds.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/Pulses.h"
#include "game/state/RenderState.h"
#include "game/state/TypeProperties.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/WorldSections.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/SlotRules.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "render/effects/FilterManager.h"
#include "render/effects/OverlayManager.h"
#include "render/effects/ScreenEffectInitializer.h"
#include "render/effects/ScreenPostProcessor.h"
#include "render/scene/SceneState.h"
#include "render/sky/SkyManager.h"
#include "render/tiles/LiquidRenderer.h"

namespace sod {
namespace {

constexpr int kSectionWidth = 200;
constexpr int kSectionHeight = 150;

// Turns a tuple of references into one of values. Keeping the result of Swapped as it is would
// save references to the same variables, which change as soon as the next user is loaded.
template <class... Value>
std::tuple<Value...> CopyOf(std::tuple<Value&...> variables) {
    return variables;
}

/// What each user has their own of, but lies in plain variables. These hold the current user's values.
auto Swapped() {
    using namespace Main;
    // The type of swappedOut is taken from this list, so a variable added here is saved and
    // restored with no further change.
    return std::tie(
        // What changes little by little with the surroundings, the pages and the inventory.
        atmo, shimmerAlpha, shimmerDarken, shimmerBrightenDelay, SmoothedMushroomLightInfluence, Player::airLightDecay,
        Player::solidLightDecay, invasionProgressDisplayLeft, invasionProgressAlpha, hotbarScale, buffAlpha,
        ChestUI::ButtonScale, ChestUI::ButtonHovered, ItemSlot::inventoryGlow, ItemSlot::inventoryGlowChest,
        ItemSlot::_customCurrencyForSavings, FlushWater,
        // What is heard of the liquids in view, and the music box that is worn.
        ambientWaterfallX, ambientWaterfallY, ambientWaterfallStrength, ambientLavafallX, ambientLavafallY,
        ambientLavafallStrength, ambientLavaX, ambientLavaY, ambientLavaStrength, musicBox2,
        musicBoxNotModifiedByVolume,
        // A click that is taken, where a pad points, how far the view lags behind, and the rubble about to be placed.
        blockMouse, PlayerInput::smartSelectPointer, cameraX, cameraLerp, cameraLerpTimer, cameraLerpTimeToggle,
        cameraGamePadLerp, Player::FlexibleWandRandomSeed, Player::FlexibleWandCycleOffset,
        Player::FlexibleWandLastPosition,
        // An open chat, a pad that is taught, a character to delete, and what the pointer is over.
        drawingPlayerChat, GUIControllerHardwareProfile::Enabled, selectedPlayer, EquipPageSelected, unityMouseOver,
        HasInteractibleObjectThatIsNotATile, cancelWormHole);
}

// Has a slot per user. The slot of the active user is out of date, since their values lie in the
// variables themselves until HandOverSwapped writes them back.
PerUser<decltype(CopyOf(Swapped()))> swappedOut;

// Saves the variables for the active user and fills them for the next. With nobody active the
// variables stay as they stand. If next is active already nothing is copied either, since their
// slot is older than the variables and would undo recent changes.
void HandOverSwapped(LocalUser& next) {
    if (LocalUser::Active != nullptr && LocalUser::Active != &next) {
        swappedOut.Mine() = CopyOf(Swapped());
        // Swapped returns references, so assigning to its temporary result writes through them
        // into the variables.
        Swapped() = swappedOut.Of(next.UserIndex);
    }
}

// The static is set after the constructor of T has finished, so that constructor still sees the
// former object as current. The caller must keep the result, or the static is left pointing at a
// freed object.
template <class T>
std::unique_ptr<T> MakeCurrent(T*& current) {
    auto object = std::make_unique<T>();
    current = object.get();
    return object;
}

/// Keeps a static from pointing at what a user who has left took along.
template <class T>
void Forget(T*& current, const std::unique_ptr<T>& owned, T* initial = nullptr) {
    // If another user has been loaded since, the static points at their object and must stay.
    if (current == owned.get()) {
        current = initial;
    }
}

// Builds a name such as MainCamera_2 for user number 2. Numbers are one higher than UserIndex, and
// the first user has no camera by this scheme, so 1 and numbers above 4 give null, as does a name
// that is not found.
engine::Camera* SplitScreenCamera(std::string_view prefix, int userNumber) {
    const bool exists = userNumber >= 2 && userNumber <= 4;
    return exists ? LocalUser::GetCamera(fmt::format("{}{}", prefix, userNumber)) : nullptr;
}

void AdoptPostProcessors(LocalUser& user, engine::Camera* camera, List<ScreenPostProcessor*>& processors) {
    processors = ScreenPostProcessor::AttachedTo(camera);
    for (ScreenPostProcessor* processor : processors) {
        processor->Owner = &user;
    }
}

} // namespace

// Building a user makes the new objects current piece by piece while Active still names the
// previous user. For a guest, SetupState completes the switch. The first user is not fully loaded
// until LoadState is called, as SetupPrimary does.
LocalUser::LocalUser(int userIndex, PlatformUser userId)
    : UserIndex(userIndex), UserId(std::move(userId)), GameState(std::make_unique<LocalUserGameState>()),
      XNAState(std::make_unique<LocalUserXNAState>()),
      fileManager(std::make_unique<FileManager>(UserId, userIndex == 0)),
      PersistentUserData(std::make_unique<sod::PersistentUserData>()) {
    FileManager::Instance = fileManager.get();
    // Starts the user's slot with what the variables hold now. The first LoadState may copy this
    // slot into the variables, and without this line it could bring back what an earlier user with
    // the same index left there.
    swappedOut.Of(UserIndex) = CopyOf(Swapped());
    CreateManagers();
    CreateCameras();
    if (UserIndex > 0) {
        SetupState();
    }
}

LocalUser::~LocalUser() {
    // With Active null, the next LoadState does not try to save the variables for a user who is
    // gone.
    if (Active == this) {
        Active = nullptr;
    }
    // The interface's input layers take themselves off the current cursor manager, which must be their own.
    {
        // The guard puts the former cursor manager back at the end of the block. Forget for
        // CursorManager therefore comes later: inside the block its null would be overwritten with
        // the old pointer.
        const ScopedValue ownCursors(CursorManager::Instance, cursorManager.get());
        Forget(GUIInstance::Active, GUIInstance);
        Forget(XNAUIInputLayer::Instance, xnaUIInputLayer);
        GUIInstance.reset();
        xnaUIInputLayer.reset();
    }
    Forget(FileManager::Instance, fileManager);
    Forget(LocalUserGameState::Instance, GameState);
    Forget(LocalUserXNAState::Instance, XNAState);
    Forget(CursorManager::Instance, cursorManager);
    Forget(ControllerActionManager::Instance, controllerActionManager);
    Forget(GUIInputRegionManager::Instance, guiInputRegionManager);
    Forget(MPSessionManager::Instance, mpSessionManager);
    Forget(LiquidRenderer::Instance, liquidRenderer);
    Forget(SkyManager::Instance, SkyManager);
    // These two fall back to the initial scenes instead of null, so the statics still have a scene
    // to point at when no user is loaded.
    Forget(Filters::Scene, FilterManager, &Filters::InitialScene);
    Forget(Overlays::Scene, OverlayManager, &Overlays::InitialScene);
}

// Later managers are built while the earlier ones are already current. The cursor manager comes
// before the input layer and the interface, so that these meet this user's own and not the
// previous user's.
void LocalUser::CreateManagers() {
    SkyManager = MakeCurrent(SkyManager::Instance);
    FilterManager = MakeCurrent(Filters::Scene);
    OverlayManager = MakeCurrent(Overlays::Scene);
    PlatformAwards = PlatformAwardNotifierFactory::CreateForActivePlatform();
    PlatformAwards->Initialize(*this);
    cursorManager = MakeCurrent(CursorManager::Instance);
    controllerActionManager = MakeCurrent(ControllerActionManager::Instance);
    guiInputRegionManager = MakeCurrent(GUIInputRegionManager::Instance);
    mpSessionManager = MakeCurrent(MPSessionManager::Instance);
    liquidRenderer = MakeCurrent(LiquidRenderer::Instance);
    xnaUIInputLayer = MakeCurrent(XNAUIInputLayer::Instance);
    GUIInstance = MakeCurrent(GUIInstance::Active);
    GUIInstance->GUIControllerMappings->SetupMappings();
    for (auto& profile : CustomProfiles) {
        profile = std::make_shared<InterfaceProfile_Layout>();
    }
    InterfaceStyles_Layout::CustomProfiles = CustomProfiles;
}

// The first user takes the settings that belong to the scene. A guest with UserIndex 1 gets new
// ones around the cameras numbered 2, built with the settings the runner holds at that moment,
// which LoadState replaces at a switch of users.
void LocalUser::CreateCameras() {
    const XNAEmberRunner& runner = Deref(XNAEmberRunner::_instance);
    if (UserIndex == 0) {
        UICameraSettings = runner.SceneUICameraSettings;
        WorldCameraSettings = runner.SceneWorldCameraSettings;
        AdoptPostProcessors(*this, UICameraSettings->Camera, GameState->ScreenPostProcessor_UIInstances);
    } else {
        UICameraSettings = std::make_shared<XNAUICameraSettings>(GetUICamera(UserIndex + 1), *runner.UICameraSettings);
        WorldCameraSettings = std::make_shared<XNAWorldCameraSettings>(
            GetWorldCamera(UserIndex + 1), &SceneCameras::Magnifier(UserIndex), *runner.WorldCameraSettings);
    }
    AdoptPostProcessors(*this, WorldCameraSettings->Camera, GameState->ScreenPostProcessor_Instances);
    SceneCameras::World(UserIndex).finish = SceneCameras::Magnifier(UserIndex).finish = SceneCameras::LiftedShadows();
}

// The constructor calls this for guests, but the second check of the index lets it serve the first
// user too. LoadState has to come first, since calls such as SavePath and LoadSettings name no
// user and depend on who is current.
void LocalUser::SetupState() {
    LoadState();
    if (UserIndex > 0) {
        mpSessionManager->SetPendingLocalSession();
        // Rounds up, so that a strip at the edge narrower than a section still gets one: 4200
        // tiles across give 4399 / 200 = 21 sections, and 4300 give 4499 / 200 = 22.
        GameState->sectionManager =
            std::make_shared<WorldSections>((Main::maxTilesX + kSectionWidth - 1) / kSectionWidth,
                                            (Main::maxTilesY + kSectionHeight - 1) / kSectionHeight);
    }
    // Each of these is made afresh at its next use.
    GameState->rain.Reset();
    GameState->popupText.Reset();
    GameState->shop.Reset();
    GameState->sceneMetrics.Reset();
    GameState->_specialPositions.Reset();

    // One filter stands for the whole set, so a second call for the same user does not load the
    // effects again.
    if (FilterManager->Find("Nebula") == nullptr) {
        Initializers::ScreenEffectInitializer::Load();
    }
    // The index doubles as the user's place in Main::player, which LocalUserQuit relies on when it
    // takes the character out.
    GameState->myPlayer = UserIndex;
    GUIInstance->GUISettingsOverlay->Init();
    // Asking for the folder is what makes the user's files available.
    Main::SavePath();
    Main::LoadSettings(!fileManager->CacheFiles);
}

// HandOverSwapped must run before Active changes, because it takes Active for the user whose
// values lie in the variables. After the assignment it would find both users equal and copy
// nothing. Loading the active user again sets the pointers anew and leaves the variables alone.
void LocalUser::LoadState() {
    HandOverSwapped(*this);
    Active = this;
    LoadThreadstate();
    LocalUserXNAState::Instance = XNAState.get();
    CursorManager::Instance = cursorManager.get();
    ControllerActionManager::Instance = controllerActionManager.get();
    // While a guest is being constructed, AddUser has not assigned their pad yet, so it is passed
    // on at their next LoadState.
    controllerActionManager->ForceActiveController(ActiveController);
    GUIInputRegionManager::Instance = guiInputRegionManager.get();
    XNAUIInputLayer::Instance = xnaUIInputLayer.get();
    GUIInstance::Active = GUIInstance.get();
    MPSessionManager::Instance = mpSessionManager.get();
    LiquidRenderer::Instance = liquidRenderer.get();
    SkyManager::Instance = SkyManager.get();
    Filters::Scene = FilterManager.get();
    Overlays::Scene = OverlayManager.get();
    InterfaceStyles_Layout::CustomProfiles = CustomProfiles;
    XNAEmberRunner::_instance->UICameraSettings = UICameraSettings;
    XNAEmberRunner::_instance->WorldCameraSettings = WorldCameraSettings;
    GeometryBufferInstance::SetActive(UserIndex);
}

// Switches the game state and the files, but neither Active nor the swapped variables, so on its
// own it does not make this the active user.
void LocalUser::LoadThreadstate() {
    LocalUserGameState::Instance = GameState.get();
    FileManager::Instance = fileManager.get();
}

// Unloading means loading the first user, and it is that LoadState which saves the variables of
// the user who was active. PrimaryPlayer must be set by then.
void LocalUser::UnloadState() {
    Deref(UserManagement::PrimaryPlayer).LoadState();
}

// The region is given in shares of the screen, counted from the bottom left, so {0.5, 0, 0.5, 1}
// is the right half. World and interface get the same one and so stay aligned.
void LocalUser::SetViewportRegion(Rect region) {
    UICameraSettings->UpdateViewport(region);
    WorldCameraSettings->UpdateViewport(region);
}

// Compares whole names and returns the first match, or null if there is none, so callers have to
// expect null.
engine::Camera* LocalUser::GetCamera(std::string_view name) {
    const auto cameras = engine::Camera::All();
    const auto found = std::ranges::find(cameras, name, &engine::Camera::name);
    return found != cameras.end() ? *found : nullptr;
}

engine::Camera* LocalUser::GetWorldCamera(int userNumber) {
    return SplitScreenCamera("MainCamera_", userNumber);
}

engine::Camera* LocalUser::GetUICamera(int userNumber) {
    return SplitScreenCamera("UICamera_", userNumber);
}

} // namespace sod
