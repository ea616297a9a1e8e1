/*
 * Turns gamepad input into a focus that moves between items and a cursor that presses them.
 * SetupMappings has to come first, since the update reads the actions it creates. Each update then
 * reads the buttons, drops unwanted second presses in the game menu, moves the focus and only then
 * places the cursor, so that the cursor already sits on the new item in the same frame. The focus
 * itself is CurrentNavigationItem, which navigators may also change directly.
 */
#include "interface/navigation/GUIControllerNavigationController.h"

#include "base/core/Clock.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TutorialLevel.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/menus/GUIDebug.h"
#include "interface/menus/GUISettings.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUIWiresUI.h"

namespace sod {
namespace {

using Controller::Axis;
using Controller::Buttons;
using Navigation = GUIControllerNavigationController;
using OverloadState = GUIControllerMappings::InteractionOverloadState;

// Applied to each axis on its own, so a stick at (0.9, 0.3) steps straight sideways.
constexpr float kDeadZone = 0.5f;

/// By `LinkedControlType`.
constexpr Array<Buttons, Navigation::UIActionCount> kUIActionButtons{
    Buttons::Action1,      Buttons::Action2,       Buttons::Action3,        Buttons::Action4,
    Buttons::ShoulderLeft, Buttons::ShoulderRight, Buttons::LeftTrigger,    Buttons::RightTrigger,
    Buttons::Switch,       Buttons::Options,       Buttons::StickClickLeft, Buttons::StickClickRight};
// Goes by the same index as kUIActionButtons, so both tables have to change together: UIAction7 is
// the left trigger.
constexpr Array<const char*, Navigation::UIActionCount> kUIActionIds{
    "UIAction1", "UIAction2", "UIAction3", "UIAction4",  "UIAction5",  "UIAction6",
    "UIAction7", "UIAction8", "UIAction9", "UIAction10", "UIAction11", "UIAction12"};

// Ties an action's field to its binding. The member pointer lets SetupMappings fill all these
// fields in one loop.
struct NamedButton {
    ControllerActionButton* Navigation::* action;
    const char* id;
    Buttons button;
    /// The state that the right shoulder button must be in, if that matters.
    std::optional<bool> shoulderHeld = std::nullopt;
};

// A button may appear more than once. Where shoulderHeld tells the entries apart, just one of them
// applies: Action3 deletes a file with the right shoulder held and marks it as a favourite
// without.
constexpr NamedButton kNamedButtons[] = {
    {&Navigation::NextPage, "UINextPage", Buttons::ShoulderRight},
    {&Navigation::PreviousPage, "UIPreviousPage", Buttons::ShoulderLeft},
    {&Navigation::PlayFile, "PlayFile", Buttons::Action1},
    {&Navigation::CloseFileMenu, "CloseFileMenu", Buttons::Action2},
    {&Navigation::DeleteFile, "DeleteFile", Buttons::Action3, true},
    {&Navigation::CloudFile, "CloudFile", Buttons::Action4, true},
    {&Navigation::FavouriteFile, "FavouriteFile", Buttons::Action3, false},
    {&Navigation::NewFile, "NewFile", Buttons::Action4, false},
    {&Navigation::Settings, "UISettings", Buttons::Options},
    {&Navigation::Share, "UIShare", Buttons::Switch},
    {&Navigation::CycleLeftPage, "CycleLeftPage", Buttons::ShoulderLeft},
    {&Navigation::CycleRightPage, "CycleRightPage", Buttons::ShoulderRight},
    {&Navigation::Debug, "Debug", Buttons::StickClickRight, true},
};

ControllerActionButton* CreateButton(const char* id, Buttons button, std::optional<bool> shoulderHeld = std::nullopt) {
    ControllerActionButton* action = ControllerActionManager::Instance->CreateButtonMapping(id);
    // The test is whether shoulderHeld has a value, not what the value is: false still sets a
    // condition, that the shoulder button is up.
    action->MapButton(button,
                      shoulderHeld ? std::make_shared<ControllerActionButton::RequiredButtonState>(
                                         Buttons::ShoulderRight, *shoulderHeld)
                                   : nullptr,
                      true);
    return action;
}

// Maps several physical axes to one action, which is how the stick and the d-pad come to steer the
// same navigation.
ControllerActionAxis* CreateAxis(const char* id, std::initializer_list<Axis> axes) {
    ControllerActionAxis* action = ControllerActionManager::Instance->CreateAxisMapping(id, false, 1);
    for (const Axis axis : axes) {
        action->MapAxis(axis, 0, nullptr);
    }
    return action;
}

auto Device() {
    return ControllerActionManager::Instance->ActiveController();
}

const GUIInstance& Gui() {
    return *GUIInstance::Active;
}

bool PagesHaveInput() {
    return !Gui().GUISettings->Visible() && !Main::inFancyUI() && !Gui().GUIPageIcons->excludeFocus;
}

bool WorldPageOpen() {
    return Main::mapFullscreen() || Main::hairWindow() ||
           Gui().GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown || Main::clothesWindow() ||
           Gui().GUIPageIcons->AnyPageSelected() || !Main::npcChatText().empty() || Main::LocalPlayer().sign != -1;
}

bool NoticeOpen() {
    const TutorialLevel& tutorial = TutorialLevel::Instance();
    return (tutorial.Enabled && !tutorial.TutorialPopupText.empty()) || GUIDebug::IsEnabled;
}

bool ToolOptionsOpen() {
    return (WiresUI::Settings::DrawToolModeUI() && Gui().GUIWiresUI->DisplayOptions) ||
           (GUIRubbleMaker::DrawRubbleModeUI() && Gui().GUIRubbleMaker->DisplayOptions &&
            !Gui().GUIPageIcons->excludeFocus);
}

// The order decides when several things are open. The question of GUIReturnToTouch comes before
// all else, even in the game menu; the map goes before chats and notices, and those before the
// hair and clothes windows. What remains, tool options included, counts as Inventory, which also
// changes the button that presses the cursor.
OverloadState CurrentOverloadState() {
    if (Gui().GUIReturnToTouch->Asks()) {
        return OverloadState::NPC;
    }
    if (Main::gameMenu() || !((PagesHaveInput() && (WorldPageOpen() || NoticeOpen())) || ToolOptionsOpen())) {
        return OverloadState::None;
    }
    if (Main::mapFullscreen()) {
        return OverloadState::Map;
    }
    if (!Main::npcChatText().empty() || NoticeOpen()) {
        return OverloadState::NPC;
    }
    return Main::hairWindow() || Main::clothesWindow() ? OverloadState::NPCItem : OverloadState::Inventory;
}

/// Drops the parts of a held stick's step that would leave the focused block.
Vector2 StopAtBorders(Vector2 step, int outDirections) {
    namespace Directions = GUIControllerNavigationDirections;
    // Reads step as it is at the time of the call. Once X has been dropped the step is no longer
    // diagonal, so Y is then judged by the Down or Up flag alone.
    const auto onAllowedDiagonal = [&] {
        const int upward = step.X < 0 ? Directions::AllowUpLeft : Directions::AllowUpRight;
        const int downward = step.X < 0 ? Directions::AllowDownLeft : Directions::AllowDownRight;
        return step.X != 0 && step.Y != 0 && (outDirections & (step.Y < 0 ? upward : downward)) != 0;
    };
    // A push of (-1, 1) at a Left and Down border becomes (0, 0), but stays whole if AllowDownLeft
    // is set as well. A zero part is tested against Right or Down, which does no harm, as it can
    // only become zero again.
    if ((outDirections & (step.X < 0 ? Directions::Left : Directions::Right)) != 0 && !onAllowedDiagonal()) {
        step.X = 0;
    }
    if ((outDirections & (step.Y < 0 ? Directions::Up : Directions::Down)) != 0 && !onAllowedDiagonal()) {
        step.Y = 0;
    }
    return step;
}

} // namespace

void Navigation::SetupMappings() {
    ControllerActionManager& actions = *ControllerActionManager::Instance;
    ControllerActionAxis* moveX = CreateAxis("UINavigateAxisX", {Axis::LeftXAxis, Axis::DPadXAxis});
    ControllerActionAxis* moveY = CreateAxis("UINavigateAxisY", {Axis::LeftYAxis, Axis::DPadYAxis});
    UINavigationAxis = actions.CreateVectorMapping("UINavigateAxis", moveX, moveY);
    for (int i = 0; i < UIActionCount; i++) {
        UIAction[i] = CreateButton(kUIActionIds[i], kUIActionButtons[i]);
    }
    ControllerActionAxis* scrollX = CreateAxis("UIScrollAxisX", {Axis::RightXAxis});
    ControllerActionAxis* scrollY = CreateAxis("UIScrollAxisY", {Axis::RightYAxis});
    UIScrollAxis = actions.CreateVectorMapping("UIScrollAxis", scrollX, scrollY);
    for (const NamedButton& named : kNamedButtons) {
        this->*named.action = CreateButton(named.id, named.button, named.shoulderHeld);
    }
}

// A tutorial notice or the debug view alone does not switch to the inventory binding, though
// CurrentOverloadState does take them into account.
ControllerActionVector* Navigation::NavigationAxis() const {
    const bool inWorldPage = !Main::gameMenu() && ((PagesHaveInput() && WorldPageOpen()) || ToolOptionsOpen());
    return inWorldPage ? Gui().GUIControllerMappings->InventoryNavigation : UINavigationAxis;
}

void Navigation::UpdateUINavigation(float) {
    const OverloadState state = CurrentOverloadState();
    Gui().GUIControllerMappings->UpdateUIInteractionOverloads(state);
    // The old states have to be saved before the loop overwrites them, as PressedTriggered and
    // PressedReleased compare the two arrays.
    UIActionWasPressed = UIActionPressed;
    for (int i = 0; i < UIActionCount; i++) {
        UIActionPressed[i] = UIAction[i]->GetButtonState(Device());
    }
    if (Main::gameMenu()) {
        IgnoreSecondPress();
    }
    MoveFocus(NavigationAxis()->GetValue(Device()));
    // Noted only while the gamepad is in use, so that Activate can tell whether the focus has
    // changed since.
    if (Gui().GUIVirtualInputController->ControllerActive) {
        _lastItem = CurrentNavigationItem;
    }
    UpdateEmulatedCursor(state == OverloadState::Inventory);
}

/// Whoever goes back or turns pages presses the same button again and again, but these open pages.
void Navigation::IgnoreSecondPress() {
    const Point focus =
        CurrentNavigationItem != nullptr ? CurrentNavigationItem->GetSelectedItemRegion().Center() : Point();
    for (const int action : {0, 2, 3}) {
        // Only the first presses what has the focus. The others are away from the screen.
        const Vector2 place = action == 0 ? focus.ToVector2() : Vector2(-1000.0f * ToFloat(action));
        // Only a fresh press is passed on to IsSecondPress; a button that is merely held does not
        // count as another press.
        if (PressedTriggered(action) && XNAUIInputLayer::Instance->IsSecondPress(place)) {
            UIAction[action]->DisableUnitlClear = true;
            // This frame's state has already been read, so it has to be dropped here too, before
            // UpdateEmulatedCursor copies it to the cursor.
            UIActionPressed[action] = false;
        }
    }
}

// With axis 0, a stick at (0.8, 0.3) is held back because it points mostly sideways, while (0.3,
// 0.8) goes through. During a drag, the slightest movement along the axis is enough.
bool Navigation::IsSuspended(Vector2 stick) const {
    if (DisableNavigationAxis != 0 && DisableNavigationAxis != 1) {
        return Pressed(LinkedControlType::Action1);
    }
    const float along = DisableNavigationAxis == 0 ? stick.X : stick.Y;
    const float across = DisableNavigationAxis == 0 ? stick.Y : stick.X;
    return (along != 0 && XNAUIInputLayer::Instance->UICrusorDragging) || Abs(along) > Abs(across);
}

void Navigation::MoveFocus(Vector2 stick) {
    // Runs on every way out, including the early returns, so a request to hold navigation back
    // lasts for one update.
    const ScopeGuard resume([this] { DisableNavigation = false; });
    if (DisableNavigation && (CurrentNavigationItem == nullptr || IsSuspended(stick))) {
        // Keeps the delay from running out meanwhile, so a stick that is still held does not step
        // the moment navigation resumes.
        NavigationTick = Clock::Now();
        return;
    }
    if (CurrentNavigationItem == nullptr) {
        return;
    }
    const int outDirections = CurrentNavigationItem->GetNavigationOutDirs();
    Vector2 step{Abs(stick.X) < kDeadZone ? 0 : stick.X, Abs(stick.Y) < kDeadZone ? 0 : stick.Y};
    if (step == Vector2::Zero) {
        // Marks the next push as fresh. Such a push skips both the border check and the delay
        // below, which is how the focus gets out of a block.
        InitialNavigationMovement = true;
        return;
    }
    if (!InitialNavigationMovement) {
        step = StopAtBorders(step, outDirections);
        // A step stopped at a border does not restart the clock, so a stick rolled along the
        // border can move on without a further wait.
        if (step == Vector2::Zero || ToFloat((Clock::Now() - NavigationTick).TotalSeconds()) < NavigationDelayToUse) {
            return;
        }
    }
    // The first step sets the longer wait. With the default delays, a stick held from 0 s steps at
    // about 0, 0.4, 0.5 and 0.6 s.
    NavigationDelayToUse = InitialNavigationMovement ? NavigationRepeatDelay : NavigationDelay;
    GUIControllerItem* const from = CurrentNavigationItem;
    // A navigator that stays may itself have handed the focus to something else.
    if (GUIControllerItem* const to = from->Navigate(step); to != from) {
        CurrentNavigationItem = to;
    }
    InitialNavigationMovement = false;
    NavigationTick = Clock::Now();
}

void Navigation::UpdateEmulatedCursor(bool onInventoryPage) {
    // Cleared before the early return, so that a pickup press from before the gamepad was put down
    // does not show up in WasDown later.
    const bool wasPickingUp = std::exchange(previousInteractionDownState, false);
    if (CurrentNavigationItem == nullptr || !Gui().GUIVirtualInputController->ControllerActive) {
        return;
    }
    // Measuring may scroll a grid or clamp its selection, so the centre is taken once and used for
    // everything below.
    const Point centre = CurrentNavigationItem->GetSelectedItemRegion().Center();
    if (std::exchange(lastPoint, centre) != centre) {
        XNAUIInputLayer::Instance->ResetTimeWithoutCursor();
    }
    EmulatedCursor.OldPosition = EmulatedCursor.Position;
    EmulatedCursor.Position = XNAEmberRunner::AdjustUIForRealScreen(Vector2(centre.X, centre.Y));
    if (onInventoryPage) {
        previousInteractionDownState = Gui().GUIControllerMappings->PickupPlaceItem->GetButtonState(Device());
    }
    // Down and WasDown have to come from the same button. Mixing the pickup action with the
    // confirm action would make up presses and releases.
    EmulatedCursor.Down = onInventoryPage ? previousInteractionDownState : UIActionPressed[0];
    EmulatedCursor.WasDown = onInventoryPage ? wasPickingUp : UIActionWasPressed[0];
}

// Leaves Down and WasDown as they are, so a press under way goes on at the new place. The mouse
// coordinates get the plain centre, the emulated cursor the one adjusted for the real screen.
void Navigation::UpdateCursorPosition() {
    if (CurrentNavigationItem == nullptr || Gui().GUIKeyboardMappings->KeyboardEnabled()) {
        return;
    }
    const Point centre = CurrentNavigationItem->GetSelectedItemRegion().Center();
    EmulatedCursor.OldPosition = EmulatedCursor.Position;
    EmulatedCursor.Position = XNAEmberRunner::AdjustUIForRealScreen(Vector2(centre.X, centre.Y));
    if (Gui().GUIVirtualInputController->ControllerActive) {
        Main::mouseX() = centre.X;
        Main::mouseY() = centre.Y;
    }
}

void Navigation::Activate() {
    NavigationTick = Clock::Now();
    // Whoever has only touched the mouse goes on where they were.
    if (CurrentNavigationItem != nullptr && CurrentNavigationItem != _lastItem) {
        CurrentNavigationItem->Activate();
    }
}

// MoveFocus takes the request back on each update, so whoever needs it for longer has to call this
// again every frame.
void Navigation::DisableNavigationFromAxis(int fromAxis) {
    DisableNavigation = true;
    DisableNavigationAxis = fromAxis;
}

void Navigation::ClearUIPressed() {
    // Both arrays are cleared because emptying only UIActionPressed would make PressedReleased
    // report a release.
    UIActionWasPressed.Fill(false);
    UIActionPressed.Fill(false);
    EmulatedCursor.Down = false;
    EmulatedCursor.WasDown = false;
    if (XNAEmberRunner::RenderingUI()) {
        Main::mouseLeft() = false;
        Main::mouseLeftRelease() = true;
    }
}

// Asks the action itself rather than UIActionPressed, so neither ClearUIPressed nor
// IgnoreSecondPress affects page turning; the same goes for the two methods below.
bool Navigation::NextPagePressed() const {
    return NextPage->GetButtonDown(Device());
}

bool Navigation::PreviousPagePressed() const {
    return PreviousPage->GetButtonDown(Device());
}

bool Navigation::SettingsPressed() const {
    return Settings->GetButtonUp(Device());
}

} // namespace sod
