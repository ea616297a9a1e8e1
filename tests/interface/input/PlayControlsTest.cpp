// From the devices to the flags that the player reads, through the real runner.
#include <gtest/gtest.h>

#include "content/ids/ItemID.h"
#include "engine/input/Gamepads.h"
#include "engine/input/Input.h"
#include "framework/platform/DeviceKind.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/player/simulation/Tick.h"
#include "game/saves/Preferences.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/KeyboardMappingPage.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "support/GuiStage.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

using Control = GUIVirtualInputController::ControlType;
using engine::PadAxis;
using engine::PadButton;
namespace Feed = engine::InputFeed;

// Feeds keys, pad and fingers in at the engine's end, steps the game and reads the control flags.
// gui and the references after it are bound once world and stage are up, so keep that order.
class PlayControls : public testing::Test {
protected:
    PlayControls() {
        Main::gameMenu() = false;
        actions.SetMapping(GUIControllerMappings::MappingType::Default);
        Main::LocalPlayer().HeldItem().SetDefaults(ItemID::IronPickaxe);
        Step();
    }

    // Tests that unplug the pad themselves leave a null pointer here, so it is not detached twice.
    ~PlayControls() override {
        if (pad) {
            engine::Gamepads::Detach(pad);
        }
    }

    void Step(int frames = 1) { stage.game.Step(frames); }

    // Plugs in a pad and clicks its left stick, so that the game sees it in use. The button is up
    // again and three frames have passed at the end, so tests start from an idle pad.
    void TakeUpPad() {
        pad = engine::Gamepads::Attach({});
        pad->Button(PadButton::LeftStick) = true;
        Step(4);
        pad->Button(PadButton::LeftStick) = false;
        Step(3);
    }

    // Finds the place of the control by its action and puts the finger there. The offset is added
    // in layout units, before the conversion to the real screen. One frame passes with each call,
    // so consecutive calls are consecutive frames.
    void Touch(int finger, TouchAction action, TouchPhase phase, Vector2 offset = {}) {
        for (int i = 0; i < TouchSlot::Count(); i++) {
            if (const TouchSlot slot = TouchSlot::Place(i); slot.action == action) {
                const Vector2 position = LayoutCalculator::GetAnchoredPosition(*slot.mapping) + offset;
                Feed::Finger({finger, XNAEmberRunner::AdjustUIForRealScreen(position), phase});
            }
        }
        Step();
    }

    // Looked up at each call, since the active device changes when a pad is taken up or unplugged.
    static ControllerDevice* Device() { return ControllerActionManager::Instance->ActiveController(); }

    SmallWorld world;
    GuiStage stage;
    GUIInstance& gui = *GUIInstance::Active;
    GUIVirtualInputController& controls = *gui.GUIVirtualInputController;
    GUIControllerMappings& actions = *gui.GUIControllerMappings;
    GUIKeyboardMappings& keys = *gui.GUIKeyboardMappings;
    std::shared_ptr<engine::Gamepad> pad;
};

TEST_F(PlayControls, KeyboardWalksJumpsMinesAndPicksASlotUntilTheFocusIsLost) {
    for (const KeyCode key : {KeyCode::D, KeyCode::Space, KeyCode::Mouse0, KeyCode::Alpha3}) {
        Feed::Key(key, true);
    }
    Step(2);
    EXPECT_TRUE(controls.Pressed[Control::Right] && controls.Pressed[Control::Jump] && controls.Pressed[Control::Fire]);
    EXPECT_TRUE(actions.Hotbar3->GetButtonDown(Device()));

    // One frame after everything is released, no control may remain pressed.
    Feed::ReleaseAll();
    Step();
    EXPECT_EQ(std::ranges::count(controls.Pressed, true), 0);
}

// The inventory opens when Escape is let go, so a dialog can claim the key while it is still down.
// The second round shows that the claim lasts for one press.
TEST_F(PlayControls, EscapeThatClosedADialogDoesNotOpenTheInventory) {
    for (const bool usedByDialog : {true, false}) {
        Feed::Key(KeyCode::Escape, true);
        Step();
        if (usedByDialog) {
            keys.DisableEscapeKeyUsage();
        }
        Feed::Key(KeyCode::Escape, false);
        Step(3);
        EXPECT_EQ(controls.InventoryToggle, !usedByDialog);
    }
}

TEST_F(PlayControls, OnlyASmartCursorThatIsLetGoSaysSo) {
    const ScopedValue focus(Main::hasFocus, true);
    Main::cSmartCursorModeIsToggleAndNotHold() = false;
    for (const CursorInputMode mode : {CursorInputMode::AlwaysOn, CursorInputMode::Global}) {
        gui.VirtualControllerInputState->MouseSmartCursor = mode;
        gui.VirtualControllerInputState->TouchSmartCursor = mode;
        // Clears the time left by the round before, so a 0 below comes from the ReadLocalControls
        // call.
        controls.HideNotifications();
        Motion::ReadLocalControls(Main::LocalPlayer());
        EXPECT_EQ(controls.TimeSinceToggleSmartCursor == 0, mode == CursorInputMode::Global);
    }
}

TEST_F(PlayControls, PadTakesOverAndLetsGoWhenUnplugged) {
    TakeUpPad();
    ASSERT_EQ(XNAEmberRunner::PrimaryInputMode(), ForcedInputMode::Controller);
    pad->Axis(PadAxis::LeftX) = -1;
    pad->Axis(PadAxis::LeftY) = 1;
    pad->Axis(PadAxis::RightTrigger) = 1;
    pad->Button(PadButton::South) = true;
    Step();
    for (const Control control : {Control::Left, Control::Up, Control::Jump, Control::Fire}) {
        EXPECT_TRUE(controls.Pressed[control]) << static_cast<int>(control);
    }

    // The stick, trigger and button are still held when the pad goes; their controls must be
    // released all the same. The exchange empties pad for the destructor.
    engine::Gamepads::Detach(std::exchange(pad, nullptr));
    Step();
    EXPECT_EQ(std::ranges::count(controls.Pressed, true), 0);
}

// With a touch screen the lock to touch holds and the pad does not count as connected. Without
// one, using the pad ends the lock. Each round sets the lock again because a pad may have ended
// it.
TEST_F(PlayControls, APadEndsTheTouchModeOfADeviceWithoutATouchScreen) {
    for (const bool hasTouchScreen : {true, false}) {
        const ScopedValue touched(DeviceKind::screenWasTouched, hasTouchScreen);
        XNAEmberRunner::SetMobileTouchLocked(true);
        TakeUpPad();
        EXPECT_EQ(ControllerActionManager::AnyControllerConnected(), !hasTouchScreen);
        engine::Gamepads::Detach(std::exchange(pad, nullptr));
        Step();
    }
}

TEST_F(PlayControls, AShoulderIsATapOrAModifierButNotBoth) {
    TakeUpPad();
    for (const bool withButton : {false, true}) {
        pad->Button(PadButton::RightShoulder) = true;
        Step(2);
        // In the second round South joins the shoulder and gives QuickHeal instead of its usual
        // Jump.
        pad->Button(PadButton::South) = withButton;
        Step();
        EXPECT_EQ(controls.Pressed[Control::QuickHeal], withButton);
        EXPECT_FALSE(controls.Pressed[Control::Jump]);

        pad->Button(PadButton::RightShoulder) = pad->Button(PadButton::South) = false;
        Step();
        // HotbarNext fires as the shoulder is let go, and just if nothing was pressed with it.
        // Firing on the press would be too early to know.
        EXPECT_EQ(actions.HotbarNext->GetButtonUp(Device()), !withButton);
        // Passes the frame in which the button counts as just let go.
        Step();
    }
}

// Finger 1 drags the move stick to the right, finger 2 holds Jump and finger 3 pulls the aim
// stick, which also fires. The three must work at once without taking each other's control.
TEST_F(PlayControls, FingersKeepTheControlsTheyBeganOn) {
    XNAEmberRunner::SetMobileTouchLocked(true);
    Step();
    Touch(1, TouchAction::Move, TouchPhase::Began);
    Touch(1, TouchAction::Move, TouchPhase::Moved, {200, 0});
    Touch(2, TouchAction::Jump, TouchPhase::Began);
    Touch(3, TouchAction::Aim, TouchPhase::Began);
    Touch(3, TouchAction::Aim, TouchPhase::Moved, {0, 30});
    EXPECT_TRUE(controls.Pressed[Control::Right] && controls.Pressed[Control::Jump] && controls.Pressed[Control::Fire]);
    Step(10);
    EXPECT_GT(controls.LastOffset.Y, 32);

    // Sliding from Jump to Heal ends the jump but does not heal, as the finger did not begin
    // there.
    Touch(2, TouchAction::Heal, TouchPhase::Moved);
    EXPECT_FALSE(controls.Pressed[Control::Jump] || controls.Pressed[Control::QuickHeal]);
}

TEST_F(PlayControls, TheLensesChooseTheZoomThatTheNextGameBeginsWith) {
    XNAEmberRunner::SetMobileTouchLocked(true);
    Step();
    const float before = gui.GUIZoom->DefaultWorldZoomScale;
    Touch(0, TouchAction::ZoomIn, TouchPhase::Began);
    // The lens stays held for ten more frames. The default scale must move along with the
    // camera's, and the change must be marked for saving.
    Step(10);
    EXPECT_LT(gui.GUIZoom->DefaultWorldZoomScale, before);
    EXPECT_EQ(gui.GUIZoom->DefaultWorldZoomScale, XNAEmberRunner::_instance->WorldCameraSettings->ZoomScale);
    EXPECT_TRUE(Main::SettingsSavePending());
}

TEST_F(PlayControls, GrappleStickThrowsAsTheFingerLifts) {
    XNAEmberRunner::SetMobileTouchLocked(true);
    Step();
    Touch(1, TouchAction::GrappleAxis, TouchPhase::Began);
    Touch(1, TouchAction::GrappleAxis, TouchPhase::Moved, {0, -30});
    Touch(1, TouchAction::GrappleAxis, TouchPhase::Ended, {0, -30});
    // The frame that sees the finger lift does not throw yet; the flag comes up in the one after
    // it.
    EXPECT_FALSE(controls.Pressed[Control::Grapple]);
    Step();
    EXPECT_TRUE(controls.Pressed[Control::Grapple]);
}

TEST_F(PlayControls, AKeyBoundOnThePageIsTakenFromItsActionAndStored) {
    keys.Enabled = true;
    keys.SetCategory(MappingCategory::Fighting);
    // The page reads its input while it is drawn, so each step of the binding needs a frame.
    const auto frame = [this] { stage.Frame([this] { keys.Draw(); }); };
    const Point secondRow =
        (LayoutCalculator::GetAnchoredPosition(ControlId::Screen, AnchorType::CentreBoth, {-100, -50})).ToPoint();
    // A click spread over frames: the pointer arrives, presses, lets go and rests for a frame.
    for (const bool down : {false, true, false, false}) {
        stage.PointAt(secondRow, down);
        frame();
    }
    // The camera keeps its key, which is on no page.
    Feed::Key(KeyCode::F4, true);
    frame();
    frame();
    // F4 has been down for two frames and the page still waits for a key. If it had stopped
    // waiting, the Space below would bind nothing.
    ASSERT_TRUE(keys.performingBinding);
    Feed::Key(KeyCode::Space, true);
    frame();

    Preferences saved(Main::SavePath() + "/keys.json");
    keys.SaveConfiguration(saved);
    ASSERT_TRUE(saved.Save());
    // Going back to the defaults in between makes sure that the bindings checked below come from
    // the file and not from memory.
    keys.LoadDefaults();
    Preferences loaded(Main::SavePath() + "/keys.json");
    ASSERT_TRUE(loaded.Load());
    keys.LoadConfiguration(loaded);
    EXPECT_EQ(keys.QuickHeal->FirstEntry().InputKey, KeyCode::Space);
    // Space was Jump's key. Binding it to QuickHeal leaves Jump with none, and that gap must
    // survive the file too.
    EXPECT_EQ(keys.Jump->FirstEntry().InputKey, KeyCode::None);
}

// The scheme is worked out from the bindings. Empty settings give Console. A saved Advanced scheme
// is still recognised with ChestLoot on Back, but FireAlt there makes it Custom, and the button is
// then bound in WorldInteractFallback.
TEST_F(PlayControls, PadSchemeIsRecognisedFromItsStoredBindings) {
    using Type = GUIControllerMappings::MappingType;
    Preferences settings(Main::SavePath() + "/pad.json");
    actions.LoadConfiguration(settings, false);
    EXPECT_EQ(actions.mapping, Type::Console);

    actions.SetMapping(Type::Advanced);
    actions.SaveConfiguration(settings);
    settings.Put("Controls_Button_Back", "ChestLoot");
    actions.LoadConfiguration(settings, false);
    EXPECT_EQ(actions.mapping, Type::Advanced);

    settings.Put("Controls_Button_Back", "FireAlt");
    actions.LoadConfiguration(settings, false);
    EXPECT_EQ(actions.mapping, Type::Custom);
    EXPECT_EQ(actions.WorldInteractFallback.Normal.ButtonBindings[Controller::Buttons::Back], actions.FireAlt);
}

TEST_F(PlayControls, TouchProfilesSurviveASaveAndADamagedFileIsKept) {
    VirtualControlsStyles_Layout& styles = *VirtualControlsStyles_Layout::Instance;
    Vector2& location = styles.GetHardwareConfiguration("Profile2")->Slots[2].Location;
    location = {12, 34};
    styles.SaveConfiguration();
    // Wipes the value in memory, so the load has to bring it back. The slot is then looked up
    // again rather than read through location, which the load may have outdated.
    location = {};
    styles.LoadConfiguration();
    EXPECT_EQ(styles.GetHardwareConfiguration("Profile2")->Slots[2].Location, Vector2(12, 34));

    const std::string path = Main::SavePath() + "/VirtualControls.json";
    // Cut off after 900 characters, the JSON can't be read. Loading must keep the player's text
    // unchanged beside it as .bad.
    const std::string damaged = FileUtilities::ReadAllText(path).substr(0, 900);
    FileUtilities::WriteAllText(path, damaged);
    styles.LoadConfiguration();
    EXPECT_EQ(FileUtilities::ReadAllText(path + ".bad"), damaged);
}

TEST_F(PlayControls, ItemsFallIntoTheirCategories) {
    using enum VirtualControllerInputState::Category;
    // Some items would fit more than one category, and the table fixes which one wins: a Picksaw,
    // which also chops, is a PickAxe, and a CopperCoin counts as something to place.
    const std::pair<int, VirtualControllerInputState::Category> cases[] = {
        {ItemID::MoltenHamaxe, Axe},
        {ItemID::Picksaw, PickAxe},
        {ItemID::CobaltDrill, Drills},
        {ItemID::IronShortsword, NonAutoFireMeleeStab},
        {ItemID::Trident, Spears},
        {ItemID::LightDisc, Boomerangs},
        {ItemID::Sunfury, Flails},
        {ItemID::WoodenBow, Bow},
        {ItemID::Minishark, AutomaticGuns},
        {ItemID::SlimeStaff, SummoningMinion},
        {ItemID::Grenade, ThrowingWeapons},
        {ItemID::Bed, PlacementSingle},
        {ItemID::CopperCoin, PlacementMulti},
        {ItemID::Mushroom, HealingPotion},
        {ItemID::DaybloomSeeds, Seeds},
        {ItemID::SlimySaddle, ExcludedAutoSwing},
        {ItemID::WoodenArrow, NonFireItems},
        {ItemID::GolfClubIron, GolfClubs},
        {ItemID::LifeCrystal, Generic},
    };
    for (const auto& [item, category] : cases) {
        EXPECT_EQ(VirtualControllerInputState::GetItemCategory(item), category) << item;
    }
}

} // namespace
} // namespace sod
