/*
 * Drives the editor for touch controls and the layout history on a booted game, and reads the
 * outcome back from the active profile. A profile keeps slots and controls in two lists matched by
 * index, so an index that the editor returns or removes is valid for both. Undo, profile switch
 * and backup work on state shared through the GUI's singletons.
 */
#include "framework/runner/XNAUICameraSettings.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/input/touch/editor/GUIVirtualInputControllerEdit.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUIProfileSwitch.h"
#include "interface/menus/LayoutHistory.h"
#include "support/BootedGame.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using Kind = VirtualControlsSlotTypeMapping_Layout::SlotType;

class TouchEditorTest : public testing::Test {
protected:
    VirtualControlsStyles_Layout& Styles() { return *VirtualControlsStyles_Layout::Instance; }
    VirtualControlsProfile_Layout& Profile() { return *Styles().ActiveProfile(); }
    // Resolved anew on each call, because one test switches the active profile halfway and a
    // stored reference would still show the old one.
    auto& Slots() { return Profile().HardwareConfig()->Slots; }

    // Has to stay the first member: members are initialised in order, and the references below
    // read GUIInstance::Active.
    BootedGame game;
    GUIVirtualInputControllerEdit& editor = *GUIInstance::Active->GUIVirtualInputControllerEdit;
    LayoutHistory& history = *GUIInstance::Active->GUIInterfaceEdit->History;
};

TEST_F(TouchEditorTest, TheLastControlTakesTheRemovedOnesPlace) {
    const int count = Slots().Count();
    // A copy, since the removal rewrites the list it comes from.
    const auto last = Slots().Last();
    const TouchAction action = Profile().Controls.Last().Action;
    editor.RemoveSlot(2);
    EXPECT_EQ(Slots().Count(), count - 1);
    EXPECT_EQ(Profile().Controls.Count(), count - 1);
    // The place keeps its own id, S3 at index 2, and only location and action move in from the
    // former last entry.
    EXPECT_EQ(Slots()[2].SlotId, "S3");
    EXPECT_EQ(Slots()[2].Location, last.Location);
    EXPECT_EQ(Profile().Controls[2].Action, action);
}

TEST_F(TouchEditorTest, AHookIsThrownByAButtonAndAimedByAStick) {
    const int slot = editor.CreateNewSlot({"Action_52", Kind::Button}, {300, 300});
    EXPECT_EQ(Profile().Controls[slot].Action, TouchAction::Count);
    editor.AssignAction(slot, TouchAction::GrappleAxis);
    EXPECT_EQ(Profile().Controls[slot].Action, TouchAction::GrappleFire);
    editor.AssignStyle(slot, {"Axis_60", Kind::Axis});
    // The style decides which half of the hook fits: the same control turns from GrappleFire to
    // GrappleAxis without a new assignment.
    EXPECT_EQ(Profile().Controls[slot].Action, TouchAction::GrappleAxis);
    // This style drops the action instead of turning it back to GrappleFire.
    editor.AssignStyle(slot, {"Meta_39", Kind::Button});
    EXPECT_EQ(Profile().Controls[slot].Action, TouchAction::Count);
}

TEST_F(TouchEditorTest, ChangesAreUndoneRedoneAndDiscarded) {
    history.ClearControlUndoRedo();
    history.Backup();
    EXPECT_FALSE(history.HasUndo());
    const Vector2 start = Slots()[1].Location;
    Slots()[1].Location += Vector2(20, 0);
    // Recorded after the move, so the history must already hold the earlier state that the undo
    // returns to.
    history.AddControlUndo();
    history.ControlUndo();
    EXPECT_EQ(Slots()[1].Location, start);
    history.ControlRedo();
    EXPECT_EQ(Slots()[1].Location, start + Vector2(20, 0));
    EXPECT_FALSE(history.HasRedo());

    const std::string profile = Profile().Id;
    GUIInstance::Active->GUIProfileSwitch->CycleNextProfile();
    EXPECT_NE(Profile().Id, profile);
    // Has to bring back the active profile as well as its slots, and discards the redone shift of
    // 20.
    history.RestoreBackup();
    EXPECT_EQ(Profile().Id, profile);
    EXPECT_EQ(Slots()[1].Location, start);
    EXPECT_FALSE(history.HasUndo());
}

TEST_F(TouchEditorTest, DiscardingFitsTheWindowThatHasChangedItsSizeMeanwhile) {
    XNAUICameraSettings& camera = *XNAEmberRunner::_instance->UICameraSettings;
    const ScopedValue width(engine::Screen::width, 1280);
    const ScopedValue height(engine::Screen::height, 720);
    camera.SetSafeArea({64, 0, 1216, 720});
    InterfaceStyles_Layout::LoadUIResolution();
    history.Backup();
    engine::Screen::width = 1440;
    engine::Screen::height = 1080;
    history.RestoreBackup();
    // The margins keep their share of the width: 64 of 1280 is a twentieth, which makes 72 of
    // 1440, and the right edge is 1440 - 72 = 1368.
    EXPECT_EQ(camera.GetSafeArea(), (Rect{72, 0, 1368, 1080}));
    const float scale = camera.PixelScale;
    // Calculating the scale once more changes nothing, so RestoreBackup has already done it for
    // the new window.
    InterfaceStyles_Layout::LoadUIResolution();
    EXPECT_EQ(camera.PixelScale, scale);
}

} // namespace
} // namespace sod
