/*
 * Drives the controller navigation with an attached pad and checks when a press of the south
 * button reaches the item in focus. The fixture gives the focus to one endless row, and each test
 * then changes the focus or the selection and presses again. Game steps are the clock here:
 * whether a press is heard depends on how many have gone by since the change and on what the
 * player pressed in between.
 */
#include "engine/input/Gamepads.h"
#include "interface/core/GUIInstance.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "support/GuiStage.h"

namespace sod {
namespace {

using engine::PadButton;

/// A row of buttons that goes on for ever.
class ButtonRow final : public GUIControllerItem {
public:
    explicit ButtonRow(int y) : _y(y) {}

    void Activate() override {}
    GUIControllerItem* Navigate(Vector2 step) override {
        // Just the sign of the step counts, so a move changes the selection by one at most and
        // meets no end.
        selected += SignOf(step.X);
        return this;
    }
    Rectangle GetSelectedItemRegion() override { return {selected * 100, _y, 80, 40}; }
    int GetNavigationOutDirs() override { return 0; }

    int selected = 0;

private:
    int _y;
};

class FocusTest : public testing::Test {
protected:
    FocusTest() {
        Press(PadButton::LeftStick);
        navigation.CurrentNavigationItem = &row;
        // The row has been given the focus without a move of the player's, so time must pass
        // before it takes a press. The first test presses at once and expects to be heard.
        stage.game.Step(60);
    }
    ~FocusTest() override { engine::Gamepads::Detach(pad); }

    /// Whether it reaches what has the focus.
    bool Press(PadButton button) {
        // The answer is read after four steps, while the button is still down. The six steps after
        // its release keep two presses in a row apart.
        pad->Button(button) = true;
        stage.game.Step(4);
        const bool isHeard = navigation.EmulatedCursor.Down;
        pad->Button(button) = false;
        stage.game.Step(6);
        return isHeard;
    }

    // Members are built in this order: the stage comes before the navigation is looked up through
    // GUIInstance::Active, and the pad is attached before the constructor presses it.
    GuiStage stage;
    GUIControllerNavigationController& navigation = *GUIInstance::Active->GUIControllerNavigationController;
    std::shared_ptr<engine::Gamepad> pad = engine::Gamepads::Attach({});
    ButtonRow row{100};
    ButtonRow other{300};
};

TEST_F(FocusTest, WhatTakesTheFocusByItselfTakesNoPressMeantForAnother) {
    EXPECT_TRUE(Press(PadButton::South));
    const std::function<void()> changes[] = {[this] { navigation.CurrentNavigationItem = &other; },
                                             [this] { other.selected = 5; }};
    for (const auto& change : changes) {
        change();
        EXPECT_FALSE(Press(PadButton::South));
        // The refused press took ten steps itself. After thirty more the same press is heard.
        stage.game.Step(30);
        EXPECT_TRUE(Press(PadButton::South));
    }

    // Whoever has moved about there since has seen it.
    navigation.CurrentNavigationItem = &row;
    stage.game.Step();
    // The move takes the row from 0 to 1, and the next press is heard without the thirty steps.
    Press(PadButton::DPadRight);
    EXPECT_EQ(row.selected, 1);
    EXPECT_TRUE(Press(PadButton::South));
}

TEST_F(FocusTest, WhoeverTurnsThePageCanPressAtOnce) {
    // The shoulder button is still down when the focus changes, and no wait follows.
    pad->Button(PadButton::RightShoulder) = true;
    stage.game.Step();
    navigation.CurrentNavigationItem = &other;
    stage.game.Step();
    EXPECT_TRUE(Press(PadButton::South));
}

} // namespace
} // namespace sod
