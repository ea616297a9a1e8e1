// Binding the pad's buttons anew, and teaching the game a pad that it does not know.
#include <gtest/gtest.h>

#include "engine/StoredSettings.h"
#include "engine/input/Gamepads.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/controller/GUIControllerMappingEntry.h"
#include "support/BootedGame.h"

namespace sod {
namespace {

using Controller::Axis;
using Controller::Buttons;
using Controller::TaughtControl;
using engine::PadButton;
using Binding = CustomControllerProfile::Binding;

// Seconds that one update of the device stands for, at sixty a second.
constexpr float kFrame = 1 / 60.0f;

// Drives a mapping row with a made-up pad. The members are built in the order they are declared:
// game is up before m looks up the active GUI, and pad exists before device takes it.
class RebindingTest : public testing::Test {
protected:
    RebindingTest() { m.SetMapping(GUIControllerMappings::MappingType::Default); }

    /// Holds the buttons for so many frames, lets go of the last one and says whether the row took it.
    bool Press(GUIControllerMappingEntry entry, std::vector<PadButton> held, int frames = 2) {
        // Buttons go down one after the other and stay down, so a shoulder named first is already
        // held when its partner comes.
        for (const PadButton button : held) {
            pad->Button(button) = true;
            for (int i = 0; i < frames; i++) {
                device.Update(kFrame);
            }
        }
        // Letting go of just the last button gives Capture a release to see while the earlier ones
        // are still down.
        pad->Button(held.back()) = false;
        device.Update(kFrame);
        const bool taken = entry.Capture(m, device);
        // Clears the pad and lets two updates pass, so that the next Press does not see this one's
        // buttons.
        pad->buttons = {};
        device.Update(kFrame);
        device.Update(kFrame);
        return taken;
    }

    // The entry holds pointers into the mappings, so the table must outlive it.
    static GUIControllerMappingEntry Row(GUIControllerMappingStateTable& table, ControllerActionButton* button) {
        GUIControllerMappingEntry entry;
        entry.Table = &table;
        entry.button = button;
        return entry;
    }

    BootedGame game;
    GUIControllerMappings& m = *GUIInstance::Active->GUIControllerMappings;
    std::shared_ptr<engine::Gamepad> pad = std::make_shared<engine::Gamepad>();
    ControllerDevice device{pad};
};

// Jump refuses a lone shoulder and Start, but takes North with the left shoulder. That binding
// lands in the Left table, and the old one in Normal is cleared. HotbarNext does take the shoulder
// alone if it is let go soon: 2 updates are fine, 30, or half a second, are too many.
TEST_F(RebindingTest, AShoulderModifiesTheButtonPressedWithItAndIsTakenItselfOnlyForCycling) {
    EXPECT_FALSE(Press(Row(m.World, m.Jump), {PadButton::LeftShoulder}));
    EXPECT_FALSE(Press(Row(m.World, m.Jump), {PadButton::Start}));
    EXPECT_TRUE(Press(Row(m.World, m.Jump), {PadButton::LeftShoulder, PadButton::North}));
    EXPECT_EQ(m.World.Left.ButtonBindings[Buttons::Action4], m.Jump);
    EXPECT_EQ(m.World.Normal.ButtonBindings[Buttons::Action1], nullptr) << "its old button is free";

    EXPECT_FALSE(Press(Row(m.World, m.HotbarNext), {PadButton::LeftShoulder}, 30)) << "held for too long";
    EXPECT_TRUE(Press(Row(m.World, m.HotbarNext), {PadButton::LeftShoulder}));
    EXPECT_EQ(m.World.Normal.ButtonBindings[Buttons::ShoulderLeft], m.HotbarNext);
}

TEST_F(RebindingTest, OnlyActionsThatAreNeverOfUseTogetherShareAButton) {
    // Puts both rivals back on Action3 before rebinding, so the second call does not depend on the
    // first, and returns what is left in the chest table.
    const auto bind = [this](ControllerActionButton* action) {
        m.ChestInv.Normal.ButtonBindings[Buttons::Action3] = m.ChestDeposit;
        m.WorldShared.Normal.ButtonBindings[Buttons::Action3] = m.Loadout1;
        Row(m.Inventory, action).RebindButton(m, 0, Buttons::Action3);
        return m.ChestInv.Normal.ButtonBindings[Buttons::Action3];
    };
    // Sort leaves the chest's binding alone, while SplitItem removes it. The last check reads the
    // state left by the SplitItem call, which cleared the shared world table too.
    EXPECT_EQ(bind(m.Sort), m.ChestDeposit);
    EXPECT_EQ(bind(m.SplitItem), nullptr);
    EXPECT_EQ(m.WorldShared.Normal.ButtonBindings[Buttons::Action3], nullptr);
}

TEST_F(RebindingTest, AVectorTakesBothAxesOfTheStickThatMoves) {
    GUIControllerMappingEntry entry;
    entry.Table = &m.World;
    entry.vector = m.HotbarAxis;
    // A trigger is no stick, so a vector refuses it even when fully pulled. It stays pulled below,
    // and the half-moved stick is still the one taken.
    pad->Axis(engine::PadAxis::LeftTrigger) = 1;
    device.Update(kFrame);
    EXPECT_FALSE(entry.Capture(m, device));
    pad->Axis(engine::PadAxis::RightY) = 0.5f;
    device.Update(kFrame);
    ASSERT_TRUE(entry.Capture(m, device));
    // Only Y moved, yet X is bound as well.
    EXPECT_EQ(m.World.Normal.AxisBindings[Axis::RightXAxis], m.HotbarAxisX);
    EXPECT_EQ(m.World.Normal.AxisBindings[Axis::RightYAxis], m.HotbarAxisY);
}

TEST_F(RebindingTest, WhatIsPressedWithAHeldShoulderDoesNothingByItselfUntilItIsLetGo) {
    // together is the action of the button with the right shoulder, alone its action without it.
    struct Case {
        GUIControllerMappings::MappingType scheme;
        PadButton pressed;
        ControllerActionButton *together, *alone;
    };
    for (const auto& [scheme, pressed, together, alone] :
         {Case{ControllerMappingType::Advanced, PadButton::DPadRight, m.MapToggle, m.QuickHeal},
          Case{ControllerMappingType::Advanced, PadButton::North, m.QuickBuff, m.InventoryToggle},
          Case{ControllerMappingType::Default, PadButton::West, m.QuickMana, m.FireAlt}}) {
        m.SetMapping(scheme);
        // Lets the device settle on the new scheme before anything is pressed.
        for (int i = 0; i < 10; i++) {
            device.Update(kFrame);
        }
        SCOPED_TRACE(together->Id);
        // Runs one update first, so every call checks the frame right after the change made above
        // it.
        const auto expect = [&](bool isTogether, bool isAlone) {
            device.Update(kFrame);
            EXPECT_EQ(together->GetButtonState(&device), isTogether);
            EXPECT_EQ(alone->GetButtonState(&device), isAlone);
        };
        for (const bool isTapped : {false, true}) {
            pad->Button(PadButton::RightShoulder) = true;
            // 3 updates count as a tap, 20 as a hold. In both cases the combined action starts
            // with the button. When the shoulder goes up first, the button's own action takes over
            // after a tap but stays silent after a hold, until the button is pressed again.
            for (int i = 0; i < (isTapped ? 3 : 20); i++) {
                device.Update(kFrame);
            }
            pad->Button(pressed) = true;
            expect(true, false);
            pad->Button(PadButton::RightShoulder) = false;
            expect(false, isTapped);
            pad->Button(pressed) = false;
            expect(false, false);
            pad->Button(pressed) = true;
            expect(false, true);
            pad->buttons = {};
            for (int i = 0; i < 10; i++) {
                device.Update(kFrame);
            }
        }
    }
}

// The stick first rests on the left and then swings to the right with the left shoulder down.
// Whether that heals depends on how long the shoulder was down.
TEST_F(RebindingTest, OnlyAShoulderThatIsHeldGivesAStickThatTurnsRoundAnotherMeaning) {
    m.SetMapping(ControllerMappingType::Console);
    for (const auto& [heldBefore, heals] : {std::pair(20, true), std::pair(4, false)}) {
        pad->Axis(engine::PadAxis::RightX) = -1;
        for (int i = 0; i < 60; i++) {
            device.Update(kFrame);
            // Set after the update, so the device sees it one update later: 19 updates with the
            // shoulder before the swing for 20, and 3 for 4.
            pad->Button(PadButton::LeftShoulder) = i >= 60 - heldBefore;
        }
        pad->Axis(engine::PadAxis::RightX) = 1;
        for (int i = 0; i < 12; i++) {
            device.Update(kFrame);
        }
        EXPECT_EQ(m.QuickHeal->GetButtonState(&device), heals) << heldBefore;
        pad->buttons = {};
        device.Update(kFrame);
        device.Update(kFrame);
    }
}

// A control resting at an end of its range runs to the far end if the movement crossed the middle,
// otherwise to the middle: from -1, moving to 0.5 gives -1 to 1, and moving to -0.5 gives -1 to 0.
// One resting at 0 runs to the end on the side it moved to. Read maps that span to 0 to 1.
TEST(CustomControllerProfileTest, AnAxisIsBoundToTheWayItWasMoved) {
    struct Case {
        float rest, moved, from, to;
    };
    for (const auto& [rest, moved, from, to] : {Case{-1, 0.5f, -1, 1}, Case{-1, -0.5f, -1, 0}, Case{1, -0.5f, 1, -1},
                                                Case{1, 0.5f, 1, 0}, Case{0, 0.3f, 0, 1}, Case{0, -0.3f, 0, -1}}) {
        const Binding binding = Binding::ToAnalogue(4, rest, moved);
        EXPECT_EQ(binding, (Binding{Binding::Kind::Axis, 4, from, to})) << rest << " to " << moved;
        engine::Gamepad pad;
        pad.rawAxes[4] = from;
        EXPECT_EQ(binding.Read(pad), 0);
        pad.rawAxes[4] = to;
        EXPECT_EQ(binding.Read(pad), 1);
    }
}

TEST(CustomControllerProfileTest, APadWorksOnceItsEssentialControlsAreTaughtAndIsRemembered) {
    using enum TaughtControl;
    const TempUserData data;
    engine::Gamepad pad{.modelId = "a", .hasKnownLayout = false};
    CustomControllerProfile& profile = *CustomControllerProfile::Of(pad);
    CustomControllerProfile::Bindings taught;
    int next = 0;
    // Buttons 0 to 9 go to these ten in order, so Action2 is button 1. DPadRight is left out, and
    // that alone keeps the profile from being configured.
    for (const TaughtControl control :
         {Action1, Action2, Action3, Action4, Options, LB1, RB1, DPadUp, DPadDown, DPadLeft}) {
        taught[control] = Binding{Binding::Kind::Button, next++};
    }
    profile.Teach("a", taught, Controller::ControlScheme::CONTROLS_PS4);
    EXPECT_FALSE(profile.Configured);
    // The last control is an axis, so pushing raw axis 2 to 1 must read as the pad's X axis at 1.
    taught[DPadRight] = Binding::ToAnalogue(2, 0, 1);
    profile.Teach("a", taught, Controller::ControlScheme::CONTROLS_PS4);
    EXPECT_TRUE(profile.Configured);

    pad.rawButtons[1] = true;
    pad.rawAxes[2] = 1;
    EXPECT_EQ(profile.GetButton(pad, Buttons::Action2), 1);
    EXPECT_EQ(profile.GetAxis(pad, Axis::DPadXAxis), 1);

    // Another model that was stored the same way, but for the maker's names of two buttons. Only an axis may be "back".
    for (const char* name : {"Action1", "DPad Up", "Scheme"}) {
        engine::StoredSettings::Set(fmt::format("Controller_b_{}", name),
                                    *engine::StoredSettings::Find(fmt::format("Controller_a_{}", name)));
    }
    // A stored binding is its kind, its number and the two ends of its range. A button without
    // given ends equals one from 0 to 1, as the check on Options shows.
    engine::StoredSettings::Set("Controller_b_Back", std::string("button 9 0 1"));
    engine::StoredSettings::Set("Controller_b_Start", std::string("button 8 0 1"));
    engine::StoredSettings::Set("Controller_b_RB1", std::string("button 99 0 1"));
    const engine::Gamepad other{.modelId = "b", .hasKnownLayout = false};
    const CustomControllerProfile& stored = *CustomControllerProfile::Of(other);
    EXPECT_EQ(stored.ForcedScheme, Controller::ControlScheme::CONTROLS_PS4);
    EXPECT_EQ(stored.bindings[DPadUp], taught[DPadUp]);
    // Nothing was stored for b as Options; button 8 comes from the entry called Start.
    EXPECT_EQ(stored.bindings[Options], (Binding{Binding::Kind::Button, 8}));
    EXPECT_FALSE(stored.bindings[Switch]);
    EXPECT_FALSE(stored.bindings[RB1]) << "there is no such input";
}

} // namespace
} // namespace sod
