/*
 * Keeps the list of people who play on this device, matches gamepads to them and divides the
 * screen among them. LookForNewUsers is the recurring step: it releases users who have left, gives
 * pads back, and lets a pad that belongs to nobody join as a guest through UserSignIn and AddUser.
 * SetupPrimary has to run before it, since it relies on PrimaryPlayer. Joining and quitting both
 * end in UpdateViewPorts, which lays out the regions and the lines between them anew. Someone who
 * quits moves from LocalUsers to leavingUsers and is released later.
 */
#include "framework/platform/users/UserManagement.h"

#include "app/settings/GuestSettings.h"
#include "content/localization/Language.h"
#include "engine/graphics/Camera.h"
#include "framework/graphics/MaterialBuffer.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/NetMode.h"
#include "framework/threading/ThreadManager.h"
#include "game/achievements/AchievementManager.h"
#include "game/achievements/AchievementStore.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/PlayerPool.h"
#include "game/saves/world/WorldEntry.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/menus/GUISettings.h"

namespace sod {
namespace {

using UserManagement::LocalUsers;
using UserManagement::PrimaryPlayer;

/// The player slots for further users, in the order in which they are handed out.
List<int> availableIndices;
/// The pads that were attached in the last frame.
ControllerDeviceManager::Devices knownControllers;
/// Thin black lines between the views, each the background of a camera that sees nothing.
std::deque<engine::Camera> borders;
/// Their workers may not have ended yet.
List<std::shared_ptr<LocalUser>> leavingUsers;

// Returns the first match in list order, where SetupPrimary puts the first user ahead of the
// guests, or null. The pointer does not own the user and is good only while a list still holds
// them.
template <class Test>
LocalUser* FindUser(Test test) {
    const auto found = std::ranges::find_if(LocalUsers, [&](const auto& user) { return test(*user); });
    return found != LocalUsers.end() ? found->get() : nullptr;
}

void SetCamerasActive(LocalUser& user, bool active) {
    Deref(user.UICameraSettings->Camera).active = active;
    Deref(user.WorldCameraSettings->Camera).active = active;
    // It shows itself when there is something to magnify.
    Deref(user.WorldCameraSettings->MagnifyCamera).active = false;
}

// Expects a pad and an account that nobody has yet, which UserSignIn checks. The user must be in
// the list before UpdateViewPorts, which divides the screen by the number of users.
void AddUser(const std::shared_ptr<ControllerDevice>& controller, const PlatformUser& userId) {
    if (LocalUsers.Count() >= UserManagement::MaxLocalUsers) {
        return;
    }
    // Constructing a guest makes them current, and their settings and achievements are resumed in
    // that state. The guard goes back to the first user when the function ends, also if something
    // throws.
    const ScopeGuard restore(LocalUser::UnloadState);
    // An index must be left here. SetupPrimary provides three, so the check above is enough as
    // long as MaxLocalUsers is at most four.
    const auto user = std::make_shared<LocalUser>(availableIndices[0], userId);
    availableIndices.RemoveAt(0);
    LocalUsers.Add(user);
    user->ActiveController = controller;
    Main::ResumeGuestSettings();
    AchievementStore::ResumeForGuest(controller.get(), Main::Achievements());
    SetCamerasActive(*user, true);
    UserManagement::UpdateViewPorts();
}

// A null pad counts as not attached, so a user who has none is treated like one whose pad was
// pulled out.
bool IsAttached(const std::shared_ptr<ControllerDevice>& controller) {
    return controller != nullptr && ControllerDeviceManager::Instance()->AttachedDevices.Contains(controller);
}

/// Others can only join a world that is on this device alone.
bool CanOthersSignIn() {
    return !PrimaryPlayer->GameState->gameMenu && Main::netMode == Main::kSinglePlayer;
}

/// The first of those who share the screen whose gamepad was pulled out, or null. Nobody joins before the first user
/// has a gamepad, and nobody else can turn to the keyboard instead.
LocalUser* FindUserWithoutController() {
    // A first user who is alone is not waited for, so without guests the result is null. Once a
    // guest has joined, the first user counts too, unless the keyboard is locked.
    const bool firstWaits = LocalUsers.Count() > 1 && !XNAEmberRunner::MobileKeyboardLocked();
    return FindUser([=](const LocalUser& user) {
        return (user.UserIndex > 0 || firstWaits) && !IsAttached(user.ActiveController);
    });
}

/// Whose gamepad was pulled out has it back as soon as one is plugged in. One that lay there all along must be pressed.
void GiveBackControllers() {
    // A pad is new if it was not attached at the last call. The search is repeated for each new
    // pad, so two plugged in at once go to two waiting users, in list order.
    const ControllerDeviceManager::Devices& attached = ControllerDeviceManager::Instance()->AttachedDevices;
    for (const auto& controller : attached) {
        LocalUser* const user = knownControllers.Contains(controller) ? nullptr : FindUserWithoutController();
        if (user != nullptr && UserManagement::FindLocalUserByController(*controller) == nullptr) {
            user->ActiveController = controller;
        }
    }
    // Has to follow the loop, which still compares with the previous state.
    knownControllers = attached;
}

/// Whoever plays on this device without an account of their own is told apart by their pad's place.
PlatformUser GuestOf(int playerIndex) {
    // Index 1 gives Guest1. The name depends on the index alone, so a later guest who gets the
    // same index has the same id.
    return {.PlayerId = fmt::format("Guest{}", playerIndex), .PlatformId = PrimaryPlayer->UserId.PlatformId};
}

/// Nobody steers the first user's character any more, if that is what the gamepad did.
void HoldGameWithoutController() {
    Main::RunAs(*PrimaryPlayer, [] {
        if (Main::gameMenu() || GUIInstance::Active->LastPrimaryInputMode != ForcedInputMode::Controller) {
            return;
        }
        // Pausing suits a first user who plays alone. With guests or over a network the others
        // play on, so a message has to do.
        if (Main::netMode == Main::kSinglePlayer && LocalUsers.Count() == 1) {
            GUIInstance::Active->GUISettings->PauseForController();
        } else {
            Main::NewText(Language::GetTextValue("Mobile.ControllerDisconnected"), 255, 240, 20);
        }
    });
}

// Regions are shares of the screen, with y growing upwards, so Top starts at y = up. With across
// at 0.525, Left is 0.525 wide and Right starts there with a width of 0.475, which leaves no gap.
struct Shares {
    /// Where the safe area's middle divides the screen.
    float across = 0.5f;
    float up = 0.5f;

    Rect Whole() const { return {0, 0, 1, 1}; }
    Rect Left() const { return {0, 0, across, 1}; }
    Rect Right() const { return {across, 0, 1 - across, 1}; }
    Rect Top() const { return {0, up, 1, 1 - up}; }
    Rect Bottom() const { return {0, 0, 1, up}; }
    Rect TopLeft() const { return {0, up, across, 1 - up}; }
    Rect TopRight() const { return {across, up, 1 - across, 1 - up}; }
    Rect BottomLeft() const { return {0, 0, across, up}; }
    Rect BottomRight() const { return {across, 0, 1 - across, up}; }

    // The regions come in the order of LocalUsers, so the first user has the left or top part.
    // With three users they keep that whole half and the guests share the other. The last case is
    // laid out for four, and a larger count would find too few regions.
    std::vector<Rect> Divide(int users, bool sideBySide) const {
        switch (users) {
        case 1:
            return {Whole()};
        case 2:
            return sideBySide ? std::vector{Left(), Right()} : std::vector{Top(), Bottom()};
        case 3:
            return sideBySide ? std::vector{Left(), TopRight(), BottomRight()}
                              : std::vector{Top(), BottomLeft(), BottomRight()};
        default:
            return {TopLeft(), TopRight(), BottomLeft(), BottomRight()};
        }
    }
};

// A deque leaves the cameras already in it where they are when another is added at the end, so
// references to them stay valid.
void DrawBorder(const engine::ViewportRect& line) {
    constexpr int kAboveInterfaces = 100;
    engine::Camera& camera = borders.emplace_back("Border");
    camera.depth = kAboveInterfaces;
    camera.viewport = line;
    camera.clearColor = engine::Float4{0, 0, 0, 1};
}

} // namespace

// The constructor does not load the first user, so LoadState is called here. PrimaryPlayer points
// at the object that LocalUsers[0] owns, and that object stays in place when guests are added to
// the list.
void UserManagement::SetupPrimary() {
    availableIndices = {1, 2, 3};
    LocalUsers = {std::make_shared<LocalUser>(0, PlatformUser::CurrentUser())};
    PrimaryPlayer = LocalUsers[0].get();
    UpdateViewPorts();
    PrimaryPlayer->LoadState();
}

// PrimaryPlayer is reset before the list lets go of the users, so that it does not point at a
// freed one. SetupPrimary has to run again before other functions here use it.
void UserManagement::Clear() {
    borders.clear();
    PrimaryPlayer = nullptr;
    leavingUsers.Clear();
    knownControllers.Clear();
    LocalUsers.Clear();
}

// Ignores a pad or an account that somebody has already, so a repeated request adds no second
// user. The controller must not be null.
void UserManagement::UserSignIn(const std::shared_ptr<ControllerDevice>& controller, const PlatformUser& user) {
    if (FindLocalUserByController(*controller) == nullptr && FindLocalUserByUser(user) == nullptr) {
        AddUser(controller, user);
    }
}

void UserManagement::LocalUserQuit(LocalUser& user) {
    const int position = LocalUsers.FindIndex([&](const auto& other) { return other.get() == &user; });
    // A user who has quit is no longer in the list, so a second call ends here and does not offer
    // their index twice.
    if (position < 0) {
        return;
    }
    Player& player = Main::player[user.UserIndex];
    player.active = false;
    player.LocalUser = nullptr;
    Player::Hooks::PlayerDisconnect(user.UserIndex);
    // The workers are told to end before the files are shut down. They may still run for a while,
    // which is why the user is kept in leavingUsers.
    ThreadManager::TerminateUserThreads(&user);
    user.fileManager->Shutdown();

    SetCamerasActive(user, false);
    // The index goes to the end of the queue: if guests 1 and 2 have joined and 1 quits, the queue
    // is 3, 1 and the next guest becomes 3.
    availableIndices.Add(user.UserIndex);
    // Has to come before RemoveAt, which might otherwise drop the last owner and free the user
    // while a worker still needs them.
    leavingUsers.Add(LocalUsers[position]);
    LocalUsers.RemoveAt(position);
    UpdateViewPorts();
}

void UserManagement::LookForNewUsers() {
    // Users who have left wait here from call to call until no user thread runs. Their materials
    // are looked up by index, so the list is cleared after the loop.
    if (!leavingUsers.empty() && !ThreadManager::IsAnyUserThreadRunning()) {
        for (const auto& user : leavingUsers) {
            MaterialBuffer::DestroyMaterialsOf(user->UserIndex);
        }
        leavingUsers.Clear();
    }
    GiveBackControllers();
    for (const auto& controller : ControllerDeviceManager::Instance()->ActiveControllers) {
        if (FindLocalUserByController(*controller) != nullptr) {
            continue;
        }
        // Someone who lost their pad comes before a new guest, so an active pad that nobody holds
        // fills the vacant place without the Options button.
        if (LocalUser* const user = FindUserWithoutController()) {
            user->ActiveController = controller;
        } else if (PrimaryPlayer->GameState->gameMenu || !IsAttached(PrimaryPlayer->ActiveController)) {
            // Whoever plays here has the first pad, also if they have used keys or touch so far.
            PrimaryPlayer->ActiveController = controller;
        } else if (controller->ButtonDown(Controller::Buttons::Options)) {
            if (!CanOthersSignIn()) {
                Main::NewText(Language::GetTextValue("Net.NoSharedScreen"), 255, 240, 20);
            } else if (!availableIndices.empty()) {
                // The index read here is the one AddUser takes next, so Guest1 is the user with
                // index 1. With no index left the button does nothing.
                UserSignIn(controller, GuestOf(availableIndices[0]));
            }
        }
    }
    // The exchange clears the pad and tells whether there was one, so the game is held once per
    // loss and not at each call. It must stay the last condition, since a pad that is still
    // attached may not be cleared.
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) && !IsAttached(PrimaryPlayer->ActiveController) &&
        std::exchange(PrimaryPlayer->ActiveController, nullptr) != nullptr) {
        HoldGameWithoutController();
    }
}

// A pad that nobody holds can be taken, and a user's own pad counts as usable, so choosing it
// again is allowed.
bool UserManagement::CanControllerBeUsedForPlayer(const ControllerDevice& controller, const LocalUser& user) {
    const LocalUser* holder = FindLocalUserByController(controller);
    return holder == nullptr || holder == &user;
}

void UserManagement::UpdateViewPorts() {
    const Point screen(engine::Screen::width, engine::Screen::height);
    const Rect safe = Deref(XNAEmberRunner::_instance).SceneUICameraSettings->GetSafeArea();
    // The views meet in the middle of the safe area, not of the screen. On a screen 2400 wide with
    // a safe area that starts at 120 and is 2280 wide, across is (120 + 1140) / 2400 = 0.525. The
    // safe area is measured from the top but regions from the bottom, hence the subtraction from
    // 1.
    const Shares shares{.across = (safe.x + safe.width / 2) / ToFloat(screen.X),
                        .up = 1 - (safe.y + safe.height / 2) / ToFloat(screen.Y)};
    const std::vector<Rect> regions = shares.Divide(LocalUsers.Count(), SplitHorizontalFirst);
    constexpr float kThickness = 1.0f / 360;
    // Makes upright lines as thick in pixels as level ones. At 2400 by 1080 a level line is 1080 /
    // 360 = 3 pixels high, and an upright one is 0.00125 of the width, again 3 pixels.
    const float thinness = kThickness * ToFloat(screen.Y) / ToFloat(screen.X);
    borders.clear();
    for (int position = 0; position < LocalUsers.Count(); position++) {
        const Rect& region = regions[static_cast<std::size_t>(position)];
        LocalUsers[position]->SetViewportRegion(region);
        // A region draws the lines at its own left and lower edges if these lie inside the screen,
        // so a shared edge is not drawn from both sides. Four users get four pieces, two upright
        // and two level.
        if (region.x > 0) {
            DrawBorder({region.x - thinness / 2, region.y, thinness, region.height});
        }
        if (region.y > 0) {
            DrawBorder({region.x, region.y - kThickness / 2, region.width, kThickness});
        }
    }
}

// Acts in a networked world and while a server is starting; the menu and a single-player world are
// left alone. A running world is saved and left, while a server that is still starting is told to
// shut down.
void UserManagement::HandleNetworkLost() {
    const bool playing = !Main::gameMenu() && Main::netMode != Main::kSinglePlayer;
    if (!playing && !Main::serverBootupInProgress) {
        return;
    }
    Netplay::LostConnection = true;
    Main::statusText = Language::GetTextValue("Net.LostConnection");
    Log::Warning("{}", Main::statusText.Value());
    if (playing) {
        WorldGen::SaveAndQuit();
    } else {
        Main::forceServerShutdown = true;
        Netplay::Disconnect = true;
        Netplay::SignalDisconnect();
    }
}

LocalUser* UserManagement::FindLocalUserByUser(const PlatformUser& user) {
    return FindUser([&](const LocalUser& other) { return other.UserId == user; });
}

// Goes by the player's index, so null means that none of the local users plays this character.
LocalUser* UserManagement::FindLocalUserByPlayer(const Player& player) {
    return FindUser([&](const LocalUser& user) { return user.GameState->myPlayer == player.whoAmI; });
}

// Pads are told apart by address, so the device object itself must be passed and not a copy. A
// user without a pad holds null and does not match.
LocalUser* UserManagement::FindLocalUserByController(const ControllerDevice& controller) {
    return FindUser([&](const LocalUser& user) { return user.ActiveController.get() == &controller; });
}

} // namespace sod
